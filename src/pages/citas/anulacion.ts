import { map, type Observable } from 'rxjs';
import { translationMarker as t } from '@core/texts/translation-marker';

export const ANULACION = { titulo: t('Anular Cita'), progreso: t('Anulando...'), fallo: t('No se pudo anular la cita. Inténtalo más tarde.') };
export const ANULADA = t('Cita anulada correctamente.');

/** Any answer but 0 says that the appointment stands: that is a failure. */
export const anulada = (peticion: Observable<number>): Observable<void> =>
  peticion.pipe(
    map((resultado) => {
      if (resultado !== 0) throw new Error(`Not cancelled: ${resultado}`);
    }),
  );
