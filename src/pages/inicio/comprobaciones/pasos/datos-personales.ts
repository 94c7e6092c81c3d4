import { inject, Injectable } from '@angular/core';
import { ConfiguracionService } from '@core/api/configuracion.service';
import { PersonScope } from '@core/auth/person-scope';
import { ventanas } from '@core/dialogs/ventanas';
import { GlobalService } from '@core/session/global.service';
import { checkIfDone } from '@core/session/check-if-done';
import { translationMarker as t } from '@core/texts/translation-marker';
import { envio } from '@shared/peticiones/envio';
import type { Paso } from './paso';

interface Contacto {
  telefono?: string | null;
  email?: string | null;
}

/** Typed data that could not be saved. The form starts with it the next time, unless the record has changed meanwhile. */
@Injectable({ providedIn: 'root' })
class SinGuardar {
  readonly datos = inject(PersonScope).signal<{ escrito: Contacto; registro: Contacto } | null>(() => null);
}

/** Asks the patient to check their telephone and e-mail address, when the health service wants it. */
export function guardarDatosPersonales(): Paso {
  const globalService = inject(GlobalService);
  const configuracionService = inject(ConfiguracionService);
  const dialogos = ventanas();
  const envios = envio();
  const preguntar = checkIfDone();
  const sinGuardar = inject(SinGuardar).datos;

  return {
    toca: ({ revisaDatos }) => revisaDatos === 1,
    async atender() {
      const { kelnu, ...registro } = globalService.globalData();
      const anterior = sinGuardar();
      const vigente = anterior?.registro.telefono === registro.telefono && anterior?.registro.email === registro.email;
      const { telefono, email } = anterior && vigente ? anterior.escrito : registro;
      const datos = await dialogos.abrir(
        import('../ventanas/datos-personales.component').then((m) => m.DatosPersonalesComponent),
        { title: t('Queremos saber más de ti'), inputs: { telefono: telefono ?? '', email: email ?? '' }, showCloseButton: false },
      );
      if (!datos) return;
      sinGuardar.set({ escrito: datos, registro });
      const peticion = configuracionService.saveDatosPersonalesConfiguracion(kelnu ?? null, null, datos.email, datos.telefono, true);
      // Saving the same data twice does no harm.
      const guardados = await envios.enviar(peticion.pipe(preguntar(() => peticion)), {
        titulo: t('Datos personales'),
        progreso: t('Enviando...'),
        fallo: t('No se pudo enviar la información. Inténtalo más tarde.'),
      });
      if (!guardados) return;
      sinGuardar.set(null);
      globalService.setDatosPersonales(datos.telefono, datos.email);
      globalService.update({ revisaDatos: 2 });
      // The data is saved, even if the patient does not read this message.
      void (await envios.avisar(t('Datos guardados correctamente'), { tipo: 'info' }));
    },
  };
}
