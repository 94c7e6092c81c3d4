/*
 * Turns the numeric state of a report into the icon, name and optional note that represent it. A
 * missing state and a number without an entry both end at NoDisponible, so callers of estadoDe get
 * something to show in either case.
 */
import { EstadoInforme } from '@core/api/salud/informes.records';
import { translationMarker as t } from '@core/texts/translation-marker';

interface Estado {
  icono: string;
  /**
   * FichaComponent uses it as the icon's title and label when an unavailable report has no note,
   * as with PendienteValidacion.
   */
  nombre: string;
  /** Why the report does not open, where the patient can be told. */
  nota?: string;
}

/**
 * A new state needs its own entry here: with plain numbers as keys, the compiler does not ask for
 * one.
 */
const ESTADOS: Readonly<Record<number, Estado>> = {
  [EstadoInforme.NoDisponible]: {
    icono: 'icon-hourglass',
    nombre: t('No disponible'),
    nota: t('Prueba pendiente de realizar o a la espera de informe'),
  },
  [EstadoInforme.Disponible]: { icono: 'icon-doc-text', nombre: '' },
  [EstadoInforme.Bloqueado]: {
    icono: 'icon-lock',
    nombre: t('Bloqueado'),
    nota: t('Este informe no está disponible, por favor consulta con tu centro de salud'),
  },
  [EstadoInforme.PendientePublicacion]: {
    icono: 'icon-clock',
    nombre: t('No publicado'),
    nota: t('Todavía no es posible acceder a este informe'),
  },
  [EstadoInforme.PendienteValidacion]: { icono: 'icon-pencil', nombre: t('Pendiente de validación') },
};

/** How a report's state is shown. */
export const estadoDe = (estado: number | undefined): Estado => ESTADOS[estado ?? EstadoInforme.NoDisponible] ?? ESTADOS[EstadoInforme.NoDisponible];
