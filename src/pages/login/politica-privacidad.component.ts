import { ChangeDetectionStrategy, Component, inject, input, signal, viewChild, type ElementRef } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { AppConstants } from '@core/config/app-constants';
import { Ventana } from '@core/dialogs/dialog.types';
import { StorageService } from '@core/storage/storage.service';
import { AVISO_PRIVACIDAD } from './politica-privacidad.textos';

/**
 * The privacy notice, in both languages at once. The first time, the patient can leave it only by accepting it. After that,
 * it is only for reading.
 */
@Component({
  selector: 'app-politica-privacidad',
  templateUrl: './politica-privacidad.component.html',
  styles: `
    h3 {
      font-size: 1.125rem;
    }
    ol,
    ul {
      padding-left: 1.25rem;
    }
  `,
  imports: [FormsModule],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PoliticaPrivacidadComponent {
  /** True when the notice was already accepted on this phone. */
  readonly leidasCondicionesStorage = input.required<boolean>();

  protected readonly ventana = inject(Ventana);
  protected readonly idiomas = AVISO_PRIVACIDAD;
  protected readonly leidasCondicionesForm = signal(false);
  private readonly casilla = viewChild<ElementRef<HTMLElement>>('casilla');

  protected aceptar(): void {
    // The checkbox is below two long texts, so the focus leads to it.
    if (!this.leidasCondicionesForm()) return this.casilla()?.nativeElement.focus();
    void StorageService.setItem(AppConstants.keyPoliticaPrivacidad, 'true');
    this.ventana.cerrar();
  }
}
