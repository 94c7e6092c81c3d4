import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { AppConstants } from '@core/config/app-constants';
import { ModalDialogComponent } from '@core/dialogs/modal-dialog.component';
import type { DialogRef, ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { StorageService } from '@core/storage/storage.service';
import { translationMarker } from '@core/texts/translation-marker';
import { AVISO_PRIVACIDAD } from './politica-privacidad.textos';

/** Accepted once, and for good, on each phone. */
const politicaLeida = () => StorageService.getItem(AppConstants.keyPoliticaPrivacidad) !== null;

/** Opens the notice: to be accepted the first time, to be read from then on. */
export const abrirPoliticaPrivacidad = (dialogos: ModalDialogService): DialogRef =>
  dialogos.openWindow(PoliticaPrivacidadComponent, {
    title: politicaLeida()
      ? translationMarker('Política de privacidad / Pribatutasun-politika')
      : translationMarker('Acepta la Política de privacidad / Onartu pribatutasun-politika'),
    showCloseButton: false,
  });

/**
 * The privacy notice, in both languages at once. The first time it can only be left by accepting it; from then on it is
 * there to be read.
 */
@Component({
  selector: 'app-politica-privacidad',
  templateUrl: './politica-privacidad.component.html',
  styles: `
    h3 {
      font-size: 1.125rem;
    }
    .texto {
      max-height: calc(100dvh - 20rem);
      min-height: 8rem;
      margin-inline: -1.5rem;
      padding: 1rem 1.5rem;
      overflow-y: auto;
      border-block: 1px solid var(--bs-border-color);
    }
    .texto:focus-visible {
      outline: none;
      border-block-color: currentColor;
      box-shadow: none;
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
  protected readonly dialog = inject(ModalDialogComponent);
  protected readonly idiomas = AVISO_PRIVACIDAD;
  protected readonly leidasCondicionesStorage = politicaLeida();
  protected readonly leidasCondicionesForm = signal(false);

  protected aceptar(): void {
    if (!this.leidasCondicionesForm()) return;
    void StorageService.setItem(AppConstants.keyPoliticaPrivacidad, 'true');
    this.dialog.end();
  }
}
