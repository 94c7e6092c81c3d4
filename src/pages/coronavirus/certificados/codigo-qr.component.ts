/*
 * Loads the QR image of one certificate and shows it in a dialog. The request starts from
 * `idCertificado`, and the template draws the reply as a PNG once its state is 'lista'. A failure
 * closes the window, so the patient is not left with an endless loading sign.
 */
import { ChangeDetectionStrategy, Component, effect, inject, input } from '@angular/core';
import { CoronavirusService } from '@core/api/coronavirus/coronavirus.service';
import { Ventana } from '@core/dialogs/dialog.types';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { carga } from '@shared/peticiones/carga';
import { CargandoComponent } from '@shared/peticiones/cargando.component';

/** The QR code of a certificate, for a scanner. Its request ends with the window, so a late code never appears for another certificate. */
@Component({
  selector: 'codigo-qr',
  template: `
    @if (codigoQR.estado() === 'lista') {
      <img [src]="'data:image/png;base64,' + codigoQR.datos()" [alt]="'Código QR' | translate" (error)="fallar()" />
    } @else {
      <app-cargando />
    }
  `,
  styles: `
    /* The window has its final size before the code arrives. The whole code fits on a phone that lies on its side. */
    :host {
      display: grid;
      place-items: center;
      width: min(100%, 20rem, 100dvh - 12rem);
      margin: 0 auto;
      aspect-ratio: 1;
    }

    img {
      width: 100%;
    }
  `,
  imports: [CargandoComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CodigoQrComponent {
  readonly idCertificado = input.required<string>();
  readonly ventana = inject(Ventana);

  private readonly coronavirusService = inject(CoronavirusService);
  /**
   * Belongs to the page and not to this window, so its message can still be shown after the window
   * closes.
   */
  private readonly pagina = inject(ModalDialogService).ofPage();

  protected readonly codigoQR = carga(
    () => this.coronavirusService.getCertificadoQRById(this.idCertificado()),
    () => this.fallar(),
    { sigue: () => false },
  );

  /**
   * An effect needs an injection context, which the constructor provides.
   */
  constructor() {
    // The request ended without a reply: a central dialog has told the patient why.
    effect(() => this.codigoQR.estado() === 'fallida' && this.ventana.cerrar());
  }

  /**
   * Serves two failures: a request that goes wrong, and a reply that the browser cannot draw as an
   * image.
   */
  protected fallar(): void {
    this.ventana.cerrar();
    void this.pagina.avisar(t('Ha habido un problema al cargar código QR. Inténtalo más tarde.'));
  }
}
