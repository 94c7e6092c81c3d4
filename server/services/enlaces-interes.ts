/*
 * Lists links in two languages from a constant that is built once, at load. The rows go to muestra
 * in the order of the array, with the hidden link among them: nothing here sorts by orden or
 * filters by visible.
 */
import type { Enlace } from '@core/api/documentos/enlaces.records';
import type { Service } from '../world/call';
import { muestra } from '../paciente/muestra';

/**
 * The id follows from orden (3 gives 13), so two links with the same orden would share an id. Both
 * addresses end in the same page name and differ only in the language part.
 */
const enlace = (orden: number, descripcionES: string, descripcionEU: string, pagina: string, visible = true): Enlace => ({
  id: 10 + orden,
  descripcionES,
  descripcionEU,
  enlaceES: `https://www.salud-orvania.example/es/${pagina}`,
  enlaceEU: `https://www.salud-orvania.example/eu/${pagina}`,
  visible,
  orden,
});

/** Not sorted, and one of them is hidden. */
const ENLACES = [
  enlace(3, 'Consejo sanitario por teléfono', 'Osasun-aholkua telefonoz', 'consejo'),
  enlace(1, 'Portal de salud de Orvania', 'Orvaniako osasun-ataria', 'portal'),
  enlace(2, 'Farmacias de guardia', 'Guardiako farmaziak', 'farmacias'),
  enlace(5, 'Página retirada', 'Kendutako orria', 'retirada', false),
  enlace(4, 'Escuela de pacientes', 'Pazienteen eskola', 'escuela'),
];

export const enlacesInteresService: Service = {
  getEnlacesInteres: ({ paciente }) => muestra(paciente, ENLACES, 'descripcionES', 'descripcionEU'),
};
