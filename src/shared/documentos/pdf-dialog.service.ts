import { inject, Injectable } from '@angular/core';
import type { Observable } from 'rxjs';
import { EnvService } from '@core/config/env.service';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { AppHttpClient } from '@core/http/app-http-client';
import { translationMarker } from '@core/texts/translation-marker';
import { PdfModalDialogComponent } from './pdf-modal-dialog.component';

export const FALLO_INFORME = translationMarker('Ha habido un problema al cargar el informe. Inténtalo más tarde.');

/** Shows documents of the server in a window over the page. The window closes with the page. */
@Injectable({ providedIn: 'root' })
export class PdfDialogService {
  private readonly envService = inject(EnvService);
  private readonly http = inject(AppHttpClient);
  private readonly modalDialogService = inject(ModalDialogService);
  private cierre?: Promise<boolean | undefined>;

  /**
   * @param address as a client of the API builds it
   * @param title also the name of the file when the patient saves the document
   * @param documento the caller's own request, for an address that makes a new document each time. The request continues when
   * the viewer is closed
   */
  openPdfDialog(
    address: string,
    title: string,
    errorMsg = translationMarker('Ha habido un problema al cargar el documento. Inténtalo más tarde.'),
    documento?: Observable<ArrayBuffer>,
  ): void {
    const pdfSrc = address.includes('.pdf') && !/^https?:/.test(address) ? this.envService.getPath() + address : address;
    const inputs = { pdfSrc, pdfTitle: title, errorMsg, documento: documento ?? this.pedir(pdfSrc) };
    this.cierre = this.modalDialogService
      .ofPage()
      .abrir<PdfModalDialogComponent, boolean>(PdfModalDialogComponent, { title, inputs, dialogClass: 'modal-dialog--pdf', cruz: true });
  }

  pedir = (address: string): Observable<ArrayBuffer> => this.http.config({ responseType: 'arraybuffer' }).get(address);

  /** Resolves when the viewer that was just opened ends: true when the patient closed it, and so is still on the page. */
  onCerrar = async () => (await this.cierre) === true;

  openInforme = (address: string, title: string | null | undefined) => this.openPdfDialog(address, title ?? '', FALLO_INFORME);

  /** Address of a leaflet or form that is the same for everybody. */
  getRepositorioFicherosURL = (nombre: string) =>
    `${this.envService.getApiUrl()}DocumentosVLMService.svc/getDocumento?nombre=${encodeURIComponent(nombre)}`;
}
