import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { AppConstants } from '../../core/config/app-constants';
import { ModalDialogComponent } from '../../core/dialogs/modal-dialog.component';
import { StorageService } from '../../core/storage/storage.service';
import { AVISO_PRIVACIDAD } from './politica-privacidad.textos';

/**
 * The privacy notice, in both languages at once. The first time it can only be left by accepting it; from then on it is
 * there to be read.
 */
@Component({
  selector: 'app-politica-privacidad',
  templateUrl: './politica-privacidad.component.html',
  styles: `
    h2 {
      font-size: 1.375rem;
    }
    h3 {
      font-size: 1.125rem;
    }
    .texto {
      max-height: calc(100dvh - 22rem);
      min-height: 8rem;
      overflow-y: auto;
      padding-right: 0.75rem;
      border-block: 1px solid var(--bs-border-color);
      padding-block: 1rem;
    }
    .texto:focus-visible {
      outline-width: 1px;
      box-shadow: none;
    }
  `,
  imports: [FormsModule],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PoliticaPrivacidadComponent {
  protected readonly dialog = inject(ModalDialogComponent);
  protected readonly idiomas = AVISO_PRIVACIDAD;
  protected readonly leidasCondicionesStorage = StorageService.getItem(AppConstants.keyPoliticaPrivacidad) !== null;
  protected readonly leidasCondicionesForm = signal(false);

  protected aceptar(): void {
    void StorageService.setItem(AppConstants.keyPoliticaPrivacidad, 'true');
    this.dialog.end();
  }
}
