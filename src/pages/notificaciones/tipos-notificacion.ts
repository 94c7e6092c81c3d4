import { TipoNotificacionBuzon } from '@core/api/notificaciones/notificaciones.records';
import { translationMarker as t } from '@core/texts/translation-marker';

const { Todas, Monitorizacion, Informes, Copago, DocImg, Volantes, IncapTemp } = TipoNotificacionBuzon;

interface TipoNotificacion {
  nombre: string;
  /** Its icon tells how urgent it is. */
  conAlarma?: boolean;
  /** The page that it speaks of. */
  ruta?: string;
}

const TIPOS: Readonly<Partial<Record<string, TipoNotificacion>>> = {
  [Monitorizacion]: { nombre: t('Monitorización'), conAlarma: true },
  [Informes]: { nombre: t('Informes'), conAlarma: true, ruta: '/informes' },
  [Copago]: { nombre: t('Ayudas al pago de medicamentos'), conAlarma: true, ruta: '/copago' },
  [DocImg]: { nombre: t('Envío de documentos e imágenes'), ruta: '/comunicacion/documentacion' },
  [Volantes]: { nombre: t('Aviso'), ruta: '/comunicacion/volantes' },
  [IncapTemp]: { nombre: t('Aviso'), ruta: '/comunicacion/incapacidades' },
};

/** The server may have kinds that this version does not know: they are notices like others, and lead nowhere. */
export const tipoNotificacion = (tipo: string): TipoNotificacion => TIPOS[tipo] ?? { nombre: t('Aviso') };

/** The kinds that the list can be narrowed down to. */
export const filtros = [
  { tipo: Todas, nombre: t('Todas') },
  ...[Monitorizacion, Informes, Copago].map((tipo) => ({ tipo, nombre: tipoNotificacion(tipo).nombre })),
];

/** Whole class names, from which the font of glyphs is made. */
export const iconosAlarma = { check: 'icon-check', attention: 'icon-attention', alert: 'icon-alert' };

/** What the icon says to the eye alone. */
export const palabrasAlarma = { check: '', attention: t('Atención.'), alert: t('Alerta.') };
