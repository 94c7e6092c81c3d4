import { translationMarker as t } from '@core/texts/translation-marker';

// Texts that the page, the confirmation, its e-mail and the receipt share.

export const textoAdicional = t('Fíjate en el lugar indicado para la vacunación.');
export const textoTfnoCancelable = t('Si tienes alguna duda con la cita para la vacuna llama al teléfono de tu Centro de Salud.');
