import { inject, Injectable } from '@angular/core';
import { merge, take, timer } from 'rxjs';
import { PersonScope } from '../auth/person-scope';
import { I18nService } from '../texts/i18n.service';
import { ModalDialogInstanceService } from './modal-dialog-instance.service';

const DURACION = 20_000;

/**
 * Short messages at the top of the screen, one under the other. They need no answer and disappear by themselves. Their text is
 * never read as HTML.
 */
@Injectable({ providedIn: 'root' })
export class ToastService {
  private readonly dialogs = inject(ModalDialogInstanceService);
  private readonly i18nService = inject(I18nService);
  private readonly personScope = inject(PersonScope);
  private readonly lista = document.createElement('div');

  constructor() {
    this.lista.className = 'tostadas';
    // A popover covers everything else.
    this.lista.popover = 'manual';
    merge(this.dialogs.opened$, this.dialogs.closed$).subscribe(() => this.subir());
  }

  show(title: string, text: string): void {
    const toast = document.createElement('div');
    toast.className = 'tostada';
    toast.setAttribute('role', 'status');
    const titulo = document.createElement('strong');
    titulo.textContent = this.i18nService.traducir(title);
    const mensaje = document.createElement('p');
    mensaje.textContent = text;
    toast.append(titulo, mensaje);
    this.lista.append(toast);
    this.subir();
    const quitar = () => {
      toast.remove();
      this.subir();
    };
    toast.addEventListener('click', quitar);
    merge(timer(DURACION), this.personScope.ended$).pipe(take(1)).subscribe(quitar);
  }

  /**
   * Moves the messages into the top dialog, if there is one. Outside an open dialog, they could be neither touched nor read by
   * a screen reader, and a touch would go through them.
   */
  private subir(): void {
    const arriba = this.dialogs.top() ?? document.body;
    if (!this.lista.hasChildNodes()) this.lista.remove();
    else if (this.lista.parentElement !== arriba || !this.lista.isConnected) {
      arriba.append(this.lista);
      this.lista.showPopover?.();
    }
  }
}
