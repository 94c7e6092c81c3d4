/*
 * Supplies the lists that address forms choose from: streets, localities and primary care centres.
 * Everything is derived from small tables, and ids come from positions in them, so adding or
 * moving an entry in the middle shifts the ids after it. Localities are built once and each street
 * carries its own, which ties the two lists together.
 */
import type { Calle, CentroAP, Localidad } from '@core/api/formularios/general.records';
import type { Service } from '../world/call';

/** Municipalities of Orvania, each with its further localities. Two of them have a locality of the same name, as in real life. */
const municipios: Record<string, string[]> = {
  Orvalde: ['San Ginés', 'Los Tilos'],
  Montarbe: ['San Martín', 'Fuentecárdena'],
  Ansovilla: ['El Robledo', 'Peñasorda'],
  'Lezárriz / Lezarritz': ['San Martín'],
  Valdeolmo: ['Santa Lucía', 'Villarmenta'],
  'Urzábal / Urtzabal': ['Iturbelz', 'Santa Lucía'],
  Castrillar: ['La Ermita'],
  Berrizaga: ['Sagarzuri', 'Muñárroz'],
};

/**
 * Each municipality comes first, followed by its localities, with ids from 101 to 122. The name in
 * brackets tells equal ones apart: San Martín (Montarbe) is 105 and San Martín (Lezárriz) is 111.
 * Only the part before the slash goes in the brackets.
 */
const localidades: Localidad[] = Object.entries(municipios)
  .flatMap(([municipio, concejos]) => [
    { nombre: municipio, nombreConMunicipio: municipio },
    ...concejos.map((nombre) => ({ nombre, nombreConMunicipio: `${nombre} (${municipio.split(' / ')[0]})` })),
  ])
  .map((localidad, i) => ({ id: String(101 + i), ...localidad }));

const vias = [
  ['Calle', 'kalea'],
  ['Avenida', 'etorbidea'],
  ['Plaza', 'plaza'],
  ['Paseo', 'pasealekua'],
  ['Camino', 'bidea'],
  ['Travesía', 'zeharkalea'],
];

/** What streets are named after, in both languages. The names of people are the same in both. */
const nombres = [
  ['del Álamo', 'Makal'],
  ['del Olmo', 'Zumar'],
  ['del Roble', 'Haritz'],
  ['del Haya', 'Pago'],
  ['del Fresno', 'Lizar'],
  ['del Tilo', 'Ezki'],
  ['del Castaño', 'Gaztainondo'],
  ['del Manzano', 'Sagarrondo'],
  ['de la Viña', 'Mahasti'],
  ['de la Fuente', 'Iturri'],
  ['del Arroyo', 'Erreka'],
  ['del Molino', 'Errota'],
  ['del Puente', 'Zubi'],
  ['de la Iglesia', 'Eliza'],
  ['del Mercado', 'Azoka'],
  ['de la Escuela', 'Eskola'],
  ['de la Estación', 'Geltoki'],
  ['del Hospital', 'Ospitale'],
  ['del Monte', 'Mendi'],
  ['de la Peña', 'Haitz'],
  ['del Río', 'Ibai'],
  ['del Sol', 'Eguzki'],
  ['de la Luna', 'Ilargi'],
  ['de la Golondrina', 'Enara'],
  ['de la Cigüeña', 'Zikoina'],
  ['Adelina Garcés'],
  ['Begoña Urrízola'],
  ['Ignacio Peñarroya'],
  ['Íñigo Lezárriz'],
  ['Joaquín Ibáñez'],
  ['Leonor Arbeláez'],
  ['Martín Güell'],
  ['Nicolás Echevarne'],
  ['Sofía Núñez'],
];

/**
 * Every locality gets every name with every kind of street, 22 × 34 × 6 = 4488 in all. The id is a
 * mixed-radix number of the three positions, so it is unique and the same in both languages: 10210
 * is Calle del Olmo or Zumar kalea in San Ginés. The word order turns round in Basque.
 */
const calles = (euskera: boolean): Calle[] =>
  localidades.flatMap((localidad, l) =>
    nombres.flatMap(([es, eu = es], n) =>
      vias
        .map(([via, bide]) => (euskera ? `${eu} ${bide}` : `${via} ${es}`))
        .map((nombre, v) => ({ id: String(10_000 + (l * nombres.length + n) * vias.length + v), nombre, localidad })),
    ),
  );

/**
 * Numbered from 3001 by position, so a new centre belongs at the end.
 */
const centros: CentroAP[] = [
  'Orvalde Centro',
  'Orvalde Norte',
  'San Ginés',
  'Los Tilos',
  'Montarbe',
  'Ansovilla',
  'Lezárriz',
  'Valdeolmo',
  'Urzábal',
  'Castrillar',
  'Berrizaga',
].map((nombre, i) => ({ id: String(3001 + i), nombre: `Centro de Salud ${nombre}` }));

export const datosGeograficosService: Service = {
  // Any language other than eu, or none, gives the Spanish names.
  getCalles: ({ query }) => calles(query.get('idioma') === 'eu'),
  getLocalidades: () => localidades,
  getCentrosAP: () => centros,
};
