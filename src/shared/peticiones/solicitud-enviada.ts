import { translationMarker as t } from '@core/texts/translation-marker';

/** The text for a request that has arrived. */
export const SOLICITUD_ENVIADA = [t('Envío realizado con éxito.'), t('Recibirás una copia de la solicitud en tu correo electrónico.')];

/** The same, for a request whose changes still have to be made by the health service's staff. */
export const CAMBIOS_SOLICITADOS = [
  ...SOLICITUD_ENVIADA,
  t(
    'Los cambios solicitados no se aplicarán inmediatamente. Recogeremos tu solicitud y ésta será tramitada por el Servicio Orvanio de Salud-Kerlatza.',
  ),
];
