/*
 * Maps the status numbers 1 to 4 to a name, an explanation and two icon paths.
 * EstadoMedicinaComponent looks a number up for the screen, and the printed table and its legend
 * take the paper icon from the same entry. The texts here are keys, which the templates translate
 * when they show them.
 */
import { translationMarker as t } from '@core/texts/translation-marker';

interface Estado {
  nombre: string;
  /**
   * EstadoMedicinaComponent shows a pop-up explanation when there is text here, and otherwise a
   * plain icon with the name.
   */
  tooltipoEstado: string;
  iconoEstado: string;
  /** For paper, which may be black and white. */
  iconoEstadoPrint: string;
}

/**
 * imagen('finalizada') gives './images/medicacion/finalizada.svg', a relative path that the
 * browser resolves against the page's base URL.
 */
const imagen = (nombre: string) => `./images/medicacion/${nombre}.svg`;

/** The texts and icons for the status number of a medicine. An unknown number shows nothing. */
export const estados: Readonly<Record<number, Estado | undefined>> = {
  1: {
    nombre: t('Activa'),
    tooltipoEstado: t('Medicación activa y dispensable en Farmacia según "Cuándo recogerlos"'),
    iconoEstado: imagen('dispensable'),
    iconoEstadoPrint: imagen('dispensable_imprimir'),
  },
  2: {
    nombre: t('No dispensable'),
    tooltipoEstado: '',
    iconoEstado: imagen('no_dispensable'),
    iconoEstadoPrint: imagen('no_dispensable_imprimir'),
  },
  3: {
    nombre: t('Interrumpida'),
    tooltipoEstado: t(
      'Medicación interrumpida temporalmente: no recogida en Farmacia en plazo previsto o pendiente de visado y/o revisión por médico/a. En caso de duda consulta con su Centro de Salud.',
    ),
    iconoEstado: imagen('suspendida'),
    iconoEstadoPrint: imagen('suspendida'),
  },
  4: {
    nombre: t('Finalizada'),
    tooltipoEstado: t('Medicación finalizada/suspendida en los últimos 30 días'),
    iconoEstado: imagen('finalizada'),
    iconoEstadoPrint: imagen('finalizada_imprimir'),
  },
};
