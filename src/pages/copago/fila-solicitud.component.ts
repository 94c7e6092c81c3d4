/*
 * Shows one request with its receipt and the state of each person in it. The row combines two
 * sources: the request, from its input, and the card holder's name, from the session data. Both
 * meet in beneficiariosyTitular, which gives the template one list of people. The state texts come
 * from ESTADOS or, for the server's own wording, from descripcion, and the receipt opens in the
 * PDF dialog.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { EstadosSolicitudCopago, type BeneficiarioSolicitud, type SolicitudCopago } from '@core/api/copago/copago.records';
import { CopagoService } from '@core/api/copago/copago.service';
import { nombreCompleto } from '@core/session/global-data';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { PdfDialogService } from '@shared/documentos/pdf-dialog.service';
import { DateTimeZonePipe } from '@shared/fechas/fechas.pipes';
import { AyudaEmergenteComponent } from '@shared/pantalla/ayuda-emergente.component';
import { BreakpointService } from '@shared/pantalla/breakpoint.service';
import { DesplegableComponent } from '@shared/pantalla/desplegable.component';

/**
 * A state without an entry gives undefined, as the type says, so the template has to cope with a
 * missing name and explanation.
 */
const ESTADOS: Readonly<Record<number, { nombre: string; explicacion: string } | undefined>> = {
  [EstadosSolicitudCopago.Solicitada]: {
    nombre: t('Solicitada'),
    explicacion: t('La solicitud se ha enviado correctamente. En breve recibirás la respuesta.'),
  },
  [EstadosSolicitudCopago.EnTramite]: { nombre: t('En trámite'), explicacion: t('La solicitud está siendo revisada.') },
  [EstadosSolicitudCopago.Finalizada]: {
    nombre: t('Finalizada'),
    explicacion: t('La solicitud ha sido finalizada. Recibirás en breve una comunicación con más detalles.'),
  },
};

/** A request: its date, its period, its receipt, and its state for each person in it. */
@Component({
  selector: 'fila-solicitud',
  templateUrl: './fila-solicitud.component.html',
  styleUrl: './fila-solicitud.component.scss',
  imports: [AyudaEmergenteComponent, DateTimeZonePipe, DesplegableComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FilaSolicitudComponent {
  readonly solicitud = input.required<SolicitudCopago>();

  private readonly copagoService = inject(CopagoService);
  private readonly globalService = inject(GlobalService);
  private readonly i18nService = inject(I18nService);
  private readonly pdfDialogService = inject(PdfDialogService);

  protected readonly isPhone = inject(BreakpointService).isPhone;
  protected readonly estados = ESTADOS;
  /**
   * An imported function, made a member so that the template can call it.
   */
  protected readonly nombreCompleto = nombreCompleto;
  /** The dates keep the format of the language in which the page was opened. */
  protected readonly idioma = this.i18nService.getCurrentLanguage();

  /** The card holder is part of every request, and comes first. */
  protected readonly beneficiariosyTitular = computed((): BeneficiarioSolicitud[] => {
    // Read inside the computed, so the list is built again when the request changes. The state and
    // its two descriptions belong to the request and are used as the holder's own.
    const { beneficiarios, estado, descripcionEstadoES, descripcionEstadoEU } = this.solicitud();
    const { kelnu, nombre, apellido1, apellido2 } = this.globalService.globalData();
    const titular = { kelnu: kelnu ?? '', nombre, apellido1, apellido2, estado, descripcionEstadoES, descripcionEstadoEU, esTitular: true };
    // With two beneficiaries the list has three people, and when beneficiarios is null or
    // undefined it has only the holder. The spread builds a new array, so the request is not
    // changed.
    return [titular, ...(beneficiarios ?? [])];
  });

  /**
   * Takes the identifier alone, which is all that the service needs to build the address of the
   * receipt.
   */
  protected showPdf(idSolicitudRaf: string): void {
    this.pdfDialogService.openPdfDialog(
      this.copagoService.getUrlResguardo(idSolicitudRaf),
      t('Resguardo Solicitud'),
      t('Ha habido un problema al cargar el resguardo. Inténtalo más tarde.'),
    );
  }

  /** The server writes "PENDIENTE DE FIRMA": only the first letter of each word stays a capital. */
  protected descripcion({ descripcionEstadoES: es, descripcionEstadoEU: eu }: BeneficiarioSolicitud): string {
    // Everything goes to lower case first, because the replacement below only raises letters and
    // would leave the other capitals as they are.
    const texto = this.i18nService.pick({ es, eu }).toLowerCase();
    // Raises a letter only at the start or after white space: "pendiente de firma" becomes
    // "Pendiente De Firma". A plain \b would also match after an accented letter and turn
    // "trámite" into "TráMite". The u flag is needed for \p{L}, which covers letters such as "á"
    // and "ñ".
    return texto.replace(/(?<!\S)\p{L}/gu, (letra) => letra.toUpperCase());
  }
}
