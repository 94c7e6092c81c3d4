import type { DgpInfo, IconoAlarma } from './tomas.records';

/**
 * The id of the message that answers a value: 100 for a normal value, 102 for one out of range, 104 for an alarm. In the
 * alternative numbering, these are 101, 103 and 105. The ids -1 and -2 mean that the value is below or above what is
 * accepted. The first range that contains the value decides.
 */
export function clasificar({ rangoVal, rangoOk, rangoNok, rangoAlarm }: DgpInfo, valor: number, alternativa = false): number {
  const [normal, fuera, alarma] = alternativa ? [101, 103, 105] : [100, 102, 104];
  const en = (rango: DgpInfo['rangoNok'], intervalo: 0 | 1) => !!rango && valor >= rango[2 * intervalo] && valor <= rango[2 * intervalo + 1];
  if (rangoVal && valor < rangoVal[0]) return -1;
  if (rangoVal && valor > rangoVal[1]) return -2;
  if (rangoOk?.length === 2 && en(rangoOk, 0)) return normal;
  if (en(rangoNok, 0)) return fuera;
  if (en(rangoAlarm, 0)) return alarma;
  if (en(rangoNok, 1)) return fuera;
  if (en(rangoAlarm, 1)) return alarma;
  return normal;
}

/** The icon for an alarm level. Every level that is neither attention nor alarm is normal. */
export function iconoAlarma(tipoAlarma: number | null | undefined): IconoAlarma {
  // Not all replies with a level are checked. A level that comes as text must count as an alarm too.
  const nivel = Number(tipoAlarma);
  if (nivel === 2) return 'attention';
  return nivel === 3 ? 'alert' : 'check';
}
