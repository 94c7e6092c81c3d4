import { inject, Injectable } from '@angular/core';
import { ModalDialogService } from '../../core/dialogs/modal-dialog.service';

/** Opens the health card; what draws its codes is fetched when it is wanted. */
@Injectable({ providedIn: 'root' })
export class TisService {
  private readonly modalDialogService = inject(ModalDialogService);

  readonly showTIS = async (): Promise<void> => {
    const { UsuarioTisComponent } = await import('./usuario-tis.component');
    this.modalDialogService.openWindow(UsuarioTisComponent, { title: UsuarioTisComponent.titulo, dialogClass: 'usuario-tis' });
  };
}
