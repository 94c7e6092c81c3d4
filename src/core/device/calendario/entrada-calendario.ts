/** An appointment in the patient's own calendar, be that the phone's or a file. */
export interface EntradaCalendario {
  /** The appointment's own, by which a program that reads the file again knows it. */
  id: string;
  /** Always in Spanish: an entry is found again by its title and its start, in whatever language the app then speaks. */
  titulo: string;
  /** Under which it may stand there too. */
  otrosTitulos?: readonly string[];
  notas: string;
  lugar: string;
  /** When it starts, in milliseconds. */
  instante: number;
}
