import { inject, Injectable } from '@angular/core';
import { merge, take, timer } from 'rxjs';
import { PersonScope } from '../auth/person-scope';
import { I18nService } from '../texts/i18n.service';
import { ModalDialogInstanceService } from './modal-dialog-instance.service';

const DURATION = 20_000;

/**
 * Short messages at the top of the screen, one under the other. They need no answer and disappear by themselves. Their text is
 * never read as HTML.
 */
@Injectable({ providedIn: 'root' })
export class ToastService {
  private readonly dialogs = inject(ModalDialogInstanceService);
  private readonly i18nService = inject(I18nService);
  private readonly personScope = inject(PersonScope);
  private readonly list = document.createElement('div');

  constructor() {
    this.list.className = 'tostadas';
    // A popover covers everything else.
    this.list.popover = 'manual';
    merge(this.dialogs.opened$, this.dialogs.closed$).subscribe(() => this.raise());
  }

  show(title: string, text: string): void {
    const toast = document.createElement('div');
    toast.className = 'tostada';
    toast.setAttribute('role', 'status');
    const titulo = document.createElement('strong');
    titulo.textContent = this.i18nService.translate(title);
    const mensaje = document.createElement('p');
    mensaje.textContent = text;
    toast.append(titulo, mensaje);
    this.list.append(toast);
    this.raise();
    const remove = () => {
      toast.remove();
      this.raise();
    };
    toast.addEventListener('click', remove);
    merge(timer(DURATION), this.personScope.ended$).pipe(take(1)).subscribe(remove);
  }

  /**
   * Moves the messages into the top dialog, if there is one. Outside an open dialog, they could be neither touched nor read by
   * a screen reader, and a touch would go through them.
   */
  private raise(): void {
    const top = this.dialogs.top() ?? document.body;
    if (!this.list.hasChildNodes()) this.list.remove();
    else if (this.list.parentElement !== top || !this.list.isConnected) {
      top.append(this.list);
      this.list.showPopover?.();
    }
  }
}
