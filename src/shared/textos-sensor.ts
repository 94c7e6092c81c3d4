import type { Sensor } from '@core/device/touch-face-id.service';
import { translationMarker as t } from '@core/texts/translation-marker';

/** The texts of the sign-in, for a fingerprint and for a face. */
export const TEXTOS_SENSOR: Readonly<Record<Sensor, Readonly<Record<'casilla' | 'acceder' | 'pregunta' | 'vincular' | 'vieja' | 'borrar', string>>>> =
  {
    touch: {
      casilla: t('Vincula tu huella digital'),
      acceder: t('Accede con tu huella digital'),
      pregunta: t('¿Deseas vincular tu huella digital para acceder de una forma más rápida y sencilla?'),
      vincular: t('Vincular huella digital'),
      vieja: t('Tu huella digital está asociada a una contraseña antigua o no válida. Vuelve a introducir tu contraseña.'),
      borrar: t('¿Deseas borrar la asociación de huella dactilar para este usuario?'),
    },
    face: {
      casilla: t('Vincula tu Face Id'),
      acceder: t('Accede con Face Id'),
      pregunta: t('¿Deseas vincular tu Face Id para acceder de una forma más rápida y sencilla?'),
      vincular: t('Vincular Face Id'),
      vieja: t('Tu Face Id está asociado a una contraseña antigua o no válida. Vuelve a introducir tu contraseña.'),
      borrar: t('¿Deseas borrar la asociación de face Id para este usuario?'),
    },
  };
