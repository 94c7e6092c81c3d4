import { TipoNotificacionBuzon } from '@core/api/notificaciones/notificaciones.records';
import { translationMarker as t } from '@core/texts/translation-marker';

const { Todas, Monitorizacion, Informes, Copago, DocImg, Volantes, IncapTemp } = TipoNotificacionBuzon;

interface TipoNotificacion {
  nombre: string;
  /** True when the icon shows how urgent the notice is. */
  conAlarma?: boolean;
  /** The page that the notice is about. */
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

/** The server may send kinds that this version does not know. They are shown as normal notices, without a page. */
export const tipoNotificacion = (tipo: string): TipoNotificacion => TIPOS[tipo] ?? { nombre: t('Aviso') };

/** The kinds by which the patient can filter the list. */
export const filtros = [
  { tipo: Todas, nombre: t('Todas') },
  ...[Monitorizacion, Informes, Copago].map((tipo) => ({ tipo, nombre: tipoNotificacion(tipo).nombre })),
];

/** Complete class names, because the build makes the icon font from them. */
export const iconosAlarma = { check: 'icon-check', attention: 'icon-attention', alert: 'icon-alert' };

/** The words for an icon, for patients who do not see it. */
export const palabrasAlarma = { check: '', attention: t('Atención.'), alert: t('Alerta.') };
