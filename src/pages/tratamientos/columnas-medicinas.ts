/*
 * Describes each medication list as data: the name of a row, the labels of each column, and a
 * function that works out the value from a record. These functions also receive a Medio, which
 * says where the value will appear and brings the helpers for dates and translation, so one
 * definition can answer differently for the table, the cards and paper. They keep no state and can
 * be called in any order. A result is either a plain value or an object whose `trasIcono` holds a
 * list of texts. Labels are marked with `t` here, and the values that need translated words ask
 * for them when they are called.
 */
import type {
  EstiloVida,
  HistorialDetallePrescripcionAmbulatoria,
  MedicamentoHis,
  Prescripcion,
  PrescripcionAmbulatoria,
} from '@core/api/salud/tratamientos.records';
import { translationMarker as t } from '@core/texts/translation-marker';
import type { Dato, Ficha, Medio } from './listado/ficha.types';

/* The data of each list of the medication sheet. The table, the cards and the printed page are all drawn from it. */

const medicina = { nombre: ({ medicamento }: Prescripcion) => medicamento, estado: ({ estado }: Prescripcion) => estado };

/** How to take each medicine. */
export const pautas: Ficha<Prescripcion> = {
  ...medicina,
  datos: [
    { columna: t('Vía'), linea: t('Vía'), valor: ({ via }) => via },
    { columna: t('¿Cuándo?'), linea: t('¿Cuándo?'), valor: ({ cuando }) => cuando },
    { columna: t('Desay.'), clase: 'centrada', papel: t('Desayuno'), linea: t('Desayuno:'), valor: ({ desayuno }) => desayuno },
    { columna: t('Comida'), clase: 'centrada', linea: t('Comida:'), valor: ({ comida }) => comida },
    { columna: t('Merien.'), clase: 'centrada', papel: t('Merienda'), linea: t('Merienda:'), valor: ({ merienda }) => merienda },
    { columna: t('Cena'), clase: 'centrada', linea: t('Cena:'), valor: ({ cena }) => cena },
    {
      columna: t('Antes de acostar'),
      clase: 'centrada',
      papel: t('Antes de acostarse'),
      linea: t('Antes de acostarse:'),
      // The value is passed on as it is, like those of the meals above; what varies is the wording
      // of the label, which is shorter in `columna` than in `papel` and `linea`.
      valor: ({ antesAcostarse }) => antesAcostarse,
    },
    {
      columna: t('Obs.'),
      papel: t('Observaciones'),
      linea: t('Observaciones'),
      // An empty or null note is returned as it is, so there is no `trasIcono` object without
      // content. A note that exists becomes a list of one, because `trasIcono` takes a list.
      valor: ({ observaciones }) => observaciones && { trasIcono: [observaciones] },
    },
  ],
};

/** Packages of several sizes are listed one by one. A package never breaks away from its number. The printed page shows only the total. */
function envases({ dispensacion: d }: Prescripcion, { en, texto }: Medio) {
  // The plain total is enough in two cases: when the record does not ask for the detail, and on
  // paper whatever the record asks. The code below therefore runs for the screen alone.
  if (!d.mostrarDetalleEnvases || en === 'papel') return d.envasesProximaDispensacion;
  // With 2 packages of 30 units, an entry reads "2 envase(s) de 30 ud." in Spanish. The spaces are
  // replaced after translation, so those inside the translated words become non-breaking too. A
  // missing number leaves its place empty while the words stay, and a missing list of details
  // counts as an empty one.
  const detalles = (d.detallesEnvases ?? []).map(({ numEnvases, numUnidades }) =>
    `${numEnvases ?? ''} ${texto(t('envase(s) de'))} ${numUnidades ?? ''} ${texto(t('ud.'))}`.replaceAll(' ', '\u00a0'),
  );
  // The table receives the entries as a list, and the cards receive one string such as "2
  // envase(s) de 30 ud., 1 envase(s) de 60 ud.". The comma and the ordinary space are added after
  // the replacement above, so a line can still break between two packages. On the cards, a total
  // that is null or otherwise falsy is returned in place of the details.
  return en === 'tabla' ? { trasIcono: detalles } : d.envasesProximaDispensacion && detalles.join(', ');
}

/**
 * Each group name is held once, so that all columns of a group carry the identical string. The
 * groups are what tells apart the two columns named Fecha and the two named Nº Envases. `ultima`
 * is also the label of a column in the hospital's list.
 */
const [proxima, ultima] = [t('Próxima dispensación'), t('Última dispensación')];

/** When to collect each medicine at the pharmacy. */
export const dispensacion: Ficha<Prescripcion> = {
  ...medicina,
  datos: [
    {
      grupo: proxima,
      columna: t('Fecha'),
      clase: 'centrada',
      linea: t('Fecha inicio recogida:'),
      // `d` is read without a check here and in the other columns of this list, so every record
      // must bring its `dispensacion`. The date inside it goes to `dia` without a pattern, which
      // leaves the format to that helper.
      valor: ({ dispensacion: d }, { dia }) => dia(d.fechaProximaDispensacion),
    },
    { grupo: proxima, columna: t('Nº Envases'), clase: 'centrada', linea: t('Nº envases prox. dispensación:'), valor: envases },
    {
      grupo: proxima,
      columna: t('Duración (días)'),
      clase: 'centrada',
      linea: t('Duración prox. dispensación:'),
      // The bare value, without a unit; the heading of the column says that it counts days.
      valor: ({ dispensacion: d }) => d.duracionProximaDispensacion,
    },
    {
      grupo: proxima,
      columna: t('Fecha fin tratamiento'),
      clase: 'centrada',
      linea: t('Fecha fin recogida:'),
      // One field with two wordings: the column heading calls it the end of the treatment, and the
      // line calls it the end of the collection period.
      valor: ({ dispensacion: d }, { dia }) => dia(d.fechaFinTratamiento),
    },
    {
      grupo: ultima,
      columna: t('Fecha'),
      clase: 'centrada',
      linea: t('Fecha ult. dispensación:'),
      // Has the same heading as the first column of the other group, but reads the date of the
      // last dispensing instead of the next one.
      valor: ({ dispensacion: d }, { dia }) => dia(d.fechaUltimaDispensacion),
    },
    {
      grupo: ultima,
      columna: t('Nº Envases'),
      clase: 'centrada',
      linea: t('Nº envases ult. dispensación:'),
      // Always the plain total. The detail by package size, which `envases` works out, belongs to
      // the next dispensing.
      valor: ({ dispensacion: d }) => d.envasesUltimaDispensacion,
    },
    { grupo: ultima, columna: t('Farmacia'), linea: t('Farmacia:'), valor: ({ dispensacion: d }) => d.farmaciaUltimaDispensacion },
  ],
};

/** Earlier medicines. */
export const historial: Ficha<MedicamentoHis> = {
  // Only the name is defined, without spreading `medicina`, so these rows have no `estado`, unlike
  // those of the two lists above.
  nombre: ({ medicamento }) => medicamento,
  datos: [
    { columna: t('Vía'), clase: 'centrada', linea: t('Vía:'), valor: ({ via }) => via },
    { columna: t('Fecha Inicio'), clase: 'centrada', linea: t('Fecha Inicio:'), valor: ({ fechaInicio }, { dia }) => dia(fechaInicio) },
    { columna: t('Fecha Fin'), clase: 'centrada', linea: t('Fecha Fin:'), valor: ({ fechaFin }, { dia }) => dia(fechaFin) },
  ],
};

/** Advice of the health centre. It is a table only on paper. */
export const estilos: Ficha<EstiloVida> = {
  // There is no medicine in these records, so the description of the advice acts as the name of
  // the row. The columns have no `linea`, which the columns of all the other lists do have.
  nombre: ({ descripcion }) => descripcion,
  datos: [
    { columna: t('Fecha inicio'), clase: 'centrada', valor: ({ fechaInicio }, { dia }) => dia(fechaInicio) },
    { columna: t('Fecha fin'), clase: 'centrada', valor: ({ fechaFin }, { dia }) => dia(fechaFin) },
    { columna: t('Observaciones'), valor: ({ observaciones }) => observaciones },
  ],
};

/** The medicine and its active ingredient. The printed page shows only the medicine. */
const conPrincipioActivo = ({ medicamento, principioActivo }: HistorialDetallePrescripcionAmbulatoria, { en }: Medio) =>
  en === 'papel' || !principioActivo ? medicamento : `${medicamento} (${principioActivo})`;

/** On screen, the hospital's dates have the Spanish order in both languages. */
const diaHospital = (instante: number | null, { en, dia }: Medio) => dia(instante, en === 'papel' ? undefined : 'dd/MM/yyyy');

/** What the hospital's pharmacy dispensed last. The printed page keeps the Spanish words and the hyphens in both languages. */
function getDatosUltimaDispensacion({ ultimaDispensacion: ultima }: PrescripcionAmbulatoria, { en, dia, texto }: Medio) {
  // Paper changes two things below, the language of the labels and the separator in the dates, so
  // the test is made once.
  const enPapel = en === 'papel';
  // Returns a list of one text or an empty list, so that spreading it below leaves out a line
  // without a value, label included. A quantity of "30" gives "Cantidad: 30", while null,
  // undefined or an empty string gives nothing. On paper the label skips `texto` and so stays in
  // Spanish.
  const linea = (etiqueta: string, valor: string | null | undefined) => (valor ? [`${enPapel ? etiqueta : texto(etiqueta)} ${valor}`] : []);
  // The fifth of March 2024 reads 05-03-2024 on paper and 05/03/2024 on screen. The pattern is
  // passed explicitly in both cases, so the order of day and month does not depend on the
  // language.
  const patron = enPapel ? 'dd-MM-yyyy' : 'dd/MM/yyyy';
  // A record without a last dispensing is allowed: the optional access hands undefined to `dia`
  // and to `linea` instead of failing. The result is an object in every medium and for every
  // record, even when no line is left in its list.
  return {
    trasIcono: [
      ...linea(t('Fecha inicio:'), dia(ultima?.fechaInicio, patron)),
      ...linea(t('Fecha fin:'), dia(ultima?.fechaFin, patron)),
      ...linea(t('Cantidad:'), ultima?.cantidad),
    ],
  };
}

/** Medicines that specialists prescribe and the hospital dispenses. */
export const hospital: Ficha<PrescripcionAmbulatoria> = {
  nombre: conPrincipioActivo,
  datos: [
    { columna: t('Desde'), clase: 'centrada', linea: t('Desde'), valor: ({ fechaInicio }, medio) => diaHospital(fechaInicio, medio) },
    { columna: t('Hasta'), clase: 'centrada', linea: t('Hasta'), valor: ({ fechaFin }, medio) => diaHospital(fechaFin, medio) },
    { columna: t('Dosis'), clase: 'centrada', linea: t('Dosis:'), valor: ({ dosis }) => dosis },
    { columna: t('Unidades por toma'), clase: 'centrada', linea: t('Unidades por toma:'), valor: ({ unidadesToma }) => unidadesToma },
    {
      columna: t('Via adm.'),
      papel: t('Via administración'),
      linea: t('Via administración:'),
      // The value is the same everywhere; `papel` and `linea` spell out the label that the column
      // heading shortens.
      valor: ({ viaAdministracion }) => viaAdministracion,
    },
    { columna: t('Periodicidad'), linea: t('Periodicidad:'), valor: ({ periodicidad }) => periodicidad },
    { columna: t('Días excepción'), linea: t('Días excepción:'), valor: ({ diasExcepcion }) => diasExcepcion },
    { columna: ultima, clase: 'con-fechas', linea: ultima, valor: getDatosUltimaDispensacion },
  ],
};

/**
 * Builds the two columns of the hospital's history, which differ in their labels and in the date
 * that they read. `campo` accepts just the names of those two date fields, so a misspelt or
 * unsuitable field fails to compile. The caller marks the labels with `t` before passing them in.
 */
const dispensada = (columna: string, linea: string, campo: 'fechaInicio' | 'fechaFin'): Dato<HistorialDetallePrescripcionAmbulatoria> => ({
  columna,
  clase: 'centrada',
  linea,
  // The field is picked by name, so `fechaFin` reads the date of the last dispensing. No pattern
  // is given, so these dates take the default format of `dia` and not the fixed Spanish order that
  // `diaHospital` sets on screen.
  valor: (registro, { dia }) => dia(registro[campo]),
});

/** What the hospital dispensed earlier. */
export const historialHospital: Ficha<HistorialDetallePrescripcionAmbulatoria> = {
  nombre: conPrincipioActivo,
  datos: [
    dispensada(t('Fecha primera dispensación'), t('Fecha primera dispensación:'), 'fechaInicio'),
    dispensada(t('Fecha última dispensación'), t('Fecha última dispensación:'), 'fechaFin'),
  ],
};
