/*
 * A step that shows a text from the session in a window and waits until it is closed. The text is
 * taken out of the session before the window opens, so the step is no longer due afterwards,
 * whatever the patient does.
 */
import { inject } from '@angular/core';
import { html } from '@core/dialogs/dialog.types';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import type { Paso } from './paso';

/** Shows the server's notice to a representative. */
export function muestraInfoRepresentante(): Paso {
  const globalService = inject(GlobalService);
  const i18nService = inject(I18nService);
  const modalDialogService = inject(ModalDialogService);

  return {
    toca: ({ avisoRepresentante }) => !!avisoRepresentante,
    async atender() {
      // This must come before the update, which removes the text.
      const aviso = i18nService.pick(globalService.globalData().avisoRepresentante);
      globalService.update({ avisoRepresentante: null });
      // The notice comes only once, so it stays until the patient has read it.
      const opciones = { titulo: t('Aviso importante'), boton: t('Cerrar'), showCloseButton: true };
      // The step still waits for the window; `void` only discards its result.
      void (await modalDialogService.avisar(html(aviso), { ...opciones, tipo: 'default' }));
    },
  };
}
