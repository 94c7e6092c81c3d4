/** An appointment in the patient's own calendar, which is the phone's calendar or a file. */
export interface EntradaCalendario {
  /** The appointment's own id. A program that reads the file again recognises the appointment by it. */
  id: string;
  /** Always in Spanish, because an entry is found again by its title and its start, even after the patient has changed the language. */
  titulo: string;
  /** Other titles under which the calendar may already have the appointment. */
  otrosTitulos?: readonly string[];
  notas: string;
  /** The patient's name, because one calendar may hold the appointments of a whole family. */
  persona?: string | null;
  lugar: string;
  /** When it starts, in milliseconds. */
  instante: number;
}

/** The notes as they are written: "Leo Luna Arrieta. Consulta de pediatría, …". */
export const notasDe = ({ persona, notas }: EntradaCalendario) => [persona, notas].filter(Boolean).join('. ');
