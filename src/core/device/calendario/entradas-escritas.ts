import { StorageService } from '../../storage/storage.service';

/** For each patient's code, the phone's ids of the entries that were written for this patient, each with its start. */
type Escritas = Readonly<Record<string, Readonly<Record<string, number>>>>;

const CLAVE = 'entradasCalendario';
const DIA = 86_400_000;

const leer = () => StorageService.getItem<Escritas>(CLAVE) ?? {};

/**
 * Remembers for which patient each entry of the phone's calendar was written, because the entries of a mother and her child
 * at the same hour look the same. An entry of an earlier version belongs to nobody, until the app finds it for a patient.
 * Each entry is forgotten a day after its start.
 */
export const EntradasEscritas = {
  duenoDe: (id: string) => Object.entries(leer()).find(([, suyas]) => id in suyas)?.[0],

  anotar(kelnu: string, id: string, instante: number): void {
    const escritas = { ...leer(), [kelnu]: { ...leer()[kelnu], [id]: instante } };
    const vigentes = Object.entries(escritas).map(([dueno, suyas]) => [
      dueno,
      Object.fromEntries(Object.entries(suyas).filter(([, inicio]) => inicio > Date.now() - DIA)),
    ]);
    void StorageService.setItem(CLAVE, Object.fromEntries(vigentes));
  },
};
