import { inject, Injectable } from '@angular/core';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { translationMarker as t } from '@core/texts/translation-marker';

/** Opens the health card over the page. The code that draws the card loads only when the patient opens it. */
@Injectable({ providedIn: 'root' })
export class TisService {
  private readonly modalDialogService = inject(ModalDialogService);

  readonly showTIS = (): void => {
    const tarjeta = import('./usuario-tis.component').then((m) => m.UsuarioTisComponent);
    void this.modalDialogService.ofPage().preguntar(tarjeta, {
      title: t('Códigos de tarjeta'),
      dialogClass: 'usuario-tis',
      long: true,
      showCloseButton: true,
      respuestas: { cerrar: t('Cerrar') },
      clases: { cerrar: 'btn' },
    });
  };
}
