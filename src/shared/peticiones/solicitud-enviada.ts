import { translationMarker as t } from '@core/texts/translation-marker';

/** What the patient reads when a request has arrived. */
export const SOLICITUD_ENVIADA = [t('Envío realizado con éxito.'), t('Recibirás una copia de la solicitud en tu correo electrónico.')];

/** The same, where somebody has yet to make the changes that it asks for. */
export const CAMBIOS_SOLICITADOS = [
  ...SOLICITUD_ENVIADA,
  t(
    'Los cambios solicitados no se aplicarán inmediatamente. Recogeremos tu solicitud y ésta será tramitada por el Servicio Orvanio de Salud-Kerlatza.',
  ),
];
