import { map, type Observable } from 'rxjs';
import { translationMarker as t } from '@core/texts/translation-marker';

export const ANULACION = { titulo: t('Anular Cita'), progreso: t('Anulando...'), fallo: t('No se pudo anular la cita. Inténtalo más tarde.') };
export const ANULADA = t('Cita anulada correctamente.');
export const ANULADAS = t('Citas anuladas correctamente.');

/** Only the answer 0 means that the appointment is cancelled. Any other answer is a failure. */
export const anulada = (peticion: Observable<number>): Observable<void> =>
  peticion.pipe(
    map((resultado) => {
      if (resultado !== 0) throw new Error(`Not cancelled: ${resultado}`);
    }),
  );
