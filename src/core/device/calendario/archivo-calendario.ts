import { notasDe, type EntradaCalendario } from './entrada-calendario';

/** The appointments as iCalendar text (RFC 5545), which every calendar program reads. */
export function toICalendar(entradas: readonly EntradaCalendario[], ahora = new Date()): string {
  const lineas = [
    'BEGIN:VCALENDAR',
    'VERSION:2.0',
    'PRODID:-//Velmora//Citas//ES',
    'CALSCALE:GREGORIAN',
    'METHOD:PUBLISH',
    ...entradas.flatMap((entrada) => vevent(entrada, ahora)),
    'END:VCALENDAR',
  ];
  return lineas.map(doblar).join('\r\n') + '\r\n';
}

/** The start has no time zone, so it is written in the time zone of the device, which will also read the file. */
function vevent(entrada: EntradaCalendario, ahora: Date): string[] {
  const { id, titulo, lugar, instante } = entrada;
  const fecha = new Date(instante);
  const reloj = [fecha.getFullYear(), fecha.getMonth() + 1, fecha.getDate(), fecha.getHours(), fecha.getMinutes()];
  const [year, month, day, hour, minute] = reloj.map((n) => String(n).padStart(2, '0'));
  return [
    'BEGIN:VEVENT',
    `UID:${escapar(id)}@velmora`,
    `DTSTAMP:${ahora.toISOString().replace(/[-:]|\.\d+/g, '')}`,
    `DTSTART:${year}${month}${day}T${hour}${minute}00`,
    'DURATION:PT0H15M',
    `SUMMARY:${escapar(titulo)}`,
    `DESCRIPTION:${escapar(notasDe(entrada))}`,
    `LOCATION:${escapar(lugar)}`,
    'END:VEVENT',
  ];
}

const escapar = (texto: string) => texto.replace(/[\\;,]/g, '\\$&').replace(/\r\n|\r|\n/g, '\\n');

/** A line may have 75 bytes at most. The next line continues it after a space. No letter is cut in two. */
function doblar(linea: string): string {
  const bytes = (texto: string) => new TextEncoder().encode(texto).length;
  let actual = '';
  const partes: string[] = [];
  for (const letra of linea) {
    if (bytes(actual + letra) > 75) {
      partes.push(actual);
      actual = ' ';
    }
    actual += letra;
  }
  return [...partes, actual].join('\r\n');
}
