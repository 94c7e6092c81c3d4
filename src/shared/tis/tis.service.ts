import { inject, Injectable } from '@angular/core';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { translationMarker as t } from '@core/texts/translation-marker';

/** Opens the health card; what draws its codes is fetched when it is wanted. */
@Injectable({ providedIn: 'root' })
export class TisService {
  private readonly modalDialogService = inject(ModalDialogService);

  readonly showTIS = async (): Promise<void> => {
    const { UsuarioTisComponent } = await import('./usuario-tis.component');
    this.modalDialogService.openWindow(UsuarioTisComponent, {
      title: t('Códigos de tarjeta'),
      dialogClass: 'usuario-tis',
      largo: true,
      actionButtons: [{ text: t('Cerrar'), buttonClass: 'btn' }],
    });
  };
}
