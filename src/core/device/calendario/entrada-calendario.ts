/** An appointment in the patient's own calendar, be that the phone's or a file. */
export interface EntradaCalendario {
  /** The appointment's own, by which a program that reads the file again knows it. */
  id: string;
  /** Always in Spanish: an entry is found again by its title and its start, in whatever language the app then speaks. */
  titulo: string;
  /** Under which it may stand there too. */
  otrosTitulos?: readonly string[];
  notas: string;
  /** Whose it is. One calendar holds the appointments of a whole family. */
  persona?: string | null;
  lugar: string;
  /** When it starts, in milliseconds. */
  instante: number;
}

/** As they are written: "Leo Luna Arrieta. Consulta de pediatría, …". */
export const notasDe = ({ persona, notas }: EntradaCalendario) => [persona, notas].filter(Boolean).join('. ');
