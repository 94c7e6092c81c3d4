import { StorageService } from '../../storage/storage.service';

/** By the patient's code, the phone's ids of the entries that were written for them, each with its start. */
type Escritas = Readonly<Record<string, Readonly<Record<string, number>>>>;

const CLAVE = 'entradasCalendario';
const DIA = 86_400_000;

const leer = () => StorageService.getItem<Escritas>(CLAVE) ?? {};

/**
 * For whom each entry of the phone's calendar was written: what a mother and her child have at one hour reads the same. An entry of
 * an earlier version is nobody's, until somebody finds it as theirs. Each is forgotten a day after its start.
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
