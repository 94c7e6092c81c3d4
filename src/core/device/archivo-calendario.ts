/** An appointment as the calendar file takes it; the time is what a clock on the wall shows. */
export interface EventoFichero {
  start: [year: number, month: number, day: number, hour: number, minute: number];
  duration: { hours: number; minutes: number };
  title: string;
  description: string;
  location: string;
}

/** The appointments as iCalendar text (RFC 5545), which every calendar program reads. */
export function textoICalendar(eventos: readonly EventoFichero[], ahora = new Date()): string {
  const lineas = [
    'BEGIN:VCALENDAR',
    'VERSION:2.0',
    'PRODID:-//Velmora//Citas//ES',
    'CALSCALE:GREGORIAN',
    'METHOD:PUBLISH',
    ...eventos.flatMap((evento) => vevent(evento, ahora)),
    'END:VCALENDAR',
  ];
  return lineas.map(doblar).join('\r\n') + '\r\n';
}

function vevent({ start, duration, title, description, location }: EventoFichero, ahora: Date): string[] {
  const [year, month, day, hour, minute] = start.map((n) => String(n).padStart(2, '0'));
  return [
    'BEGIN:VEVENT',
    `UID:${identificador()}@velmora`,
    `DTSTAMP:${ahora.toISOString().replace(/[-:]|\.\d+/g, '')}`,
    `DTSTART:${year}${month}${day}T${hour}${minute}00`,
    `DURATION:PT${duration.hours}H${duration.minutes}M`,
    `SUMMARY:${escapar(title)}`,
    `DESCRIPTION:${escapar(description)}`,
    `LOCATION:${escapar(location)}`,
    'END:VEVENT',
  ];
}

const escapar = (texto: string | null) => (texto ?? '').replace(/[\\;,]/g, '\\$&').replace(/\r?\n/g, '\\n');

const identificador = () => Array.from(crypto.getRandomValues(new Uint8Array(16)), (byte) => byte.toString(16).padStart(2, '0')).join('');

/** No line may be longer than 75 bytes; the next one goes on after a blank. A letter is never cut in two. */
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
