import { inject, Injectable } from '@angular/core';
import { merge, take, timer } from 'rxjs';
import { PersonScope } from '../auth/person-scope';
import { I18nService } from '../texts/i18n.service';

const DURACION = 20_000;

/** A short message at the top of the screen that asks for nothing and leaves by itself. Its text is never taken for HTML. */
@Injectable({ providedIn: 'root' })
export class ToastService {
  private readonly i18nService = inject(I18nService);
  private readonly personScope = inject(PersonScope);

  show(title: string, text: string): void {
    const toast = document.createElement('div');
    toast.className = 'tostada';
    toast.setAttribute('role', 'status');
    // A popover lies over everything, dialogs too.
    toast.popover = 'manual';
    const titulo = document.createElement('strong');
    titulo.textContent = this.i18nService.traducir(title);
    const mensaje = document.createElement('p');
    mensaje.textContent = text;
    toast.append(titulo, mensaje);
    document.body.append(toast);
    toast.showPopover?.();
    const quitar = () => toast.remove();
    toast.addEventListener('click', quitar);
    merge(timer(DURACION), this.personScope.ended$).pipe(take(1)).subscribe(quitar);
  }
}
