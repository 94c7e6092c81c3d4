import type { DgpInfo, IconoAlarma } from './tomas.records';

/**
 * The id of the message that answers a value: 100 normal, 102 out of normal, 104 alarm, or 101, 103 and 105 in the
 * alternative numbering; -1 and -2 for a value below and above what is accepted. The first range that holds it decides.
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

/** The name of an alarm level; whatever is neither attention nor alarm is normal. */
export function iconoAlarma(tipoAlarma: number | null | undefined): IconoAlarma {
  // Not all replies with one are checked, and a level that comes as text is an alarm, too.
  const nivel = Number(tipoAlarma);
  if (nivel === 2) return 'attention';
  return nivel === 3 ? 'alert' : 'check';
}
