/*
 * Turns one request into what its template shows: a row for each person, whether the card starts
 * open, and a way to open the receipt. The rows are computed from the `solicitud` input and the
 * session's global data, so they follow when either changes. A row pairs a fixed name and
 * explanation, looked up by state number, with the server's own description of the state, chosen
 * by language and recapitalised. A counter outside the class is shared by all cards, so that
 * several can stand on one page.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal, ViewEncapsulation } from '@angular/core';
import { EstadosSolicitudCopago, type SolicitudCopago } from '@core/api/documentos/copago.records';
import { CopagoService } from '@core/api/documentos/copago.service';
import { nombreCompleto } from '@core/session/global-data';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { PdfDialogService } from '@shared/documentos/pdf-dialog.service';
import { DateTimeZonePipe } from '@shared/fechas/fechas.pipes';
import { AyudaEmergenteComponent } from '@shared/pantalla/ayuda-emergente.component';

/**
 * The texts stay in Spanish here and serve as translation keys. The type admits undefined because
 * a state number outside these three finds no entry; such a person still has the server's
 * description.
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

/**
 * Only the two description fields, so that the card holder's row and a beneficiary's row both fit
 * descripcion().
 */
type DescripcionEstado = Pick<SolicitudCopago, 'descripcionEstadoES' | 'descripcionEstadoEU'>;

/**
 * Lives as long as the module and only grows, so the first card gets `solicitud-copago-1`, the
 * next `solicitud-copago-2`, and no id comes back after a card is destroyed.
 */
let ultima = 0;

/** A request: when and for which period, its receipt, and how it stands for each person in it. */
@Component({
  selector: 'solicitud-copago',
  templateUrl: './solicitud-copago.component.html',
  styleUrl: './solicitud-copago.component.scss',
  // The state's word belongs to another component.
  encapsulation: ViewEncapsulation.None,
  imports: [AyudaEmergenteComponent, DateTimeZonePipe, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SolicitudCopagoComponent {
  /**
   * Angular throws if this is read before the parent has set it, so it is read only inside lazy
   * signals, not in a field initialiser.
   */
  readonly solicitud = input.required<SolicitudCopago>();

  private readonly copagoService = inject(CopagoService);
  private readonly globalService = inject(GlobalService);
  private readonly i18nService = inject(I18nService);
  private readonly pdfDialogService = inject(PdfDialogService);

  protected readonly id = `solicitud-copago-${++ultima}`;
  /** Days keep the order in which the page was opened. */
  protected readonly idioma = this.i18nService.getCurrentLanguage();
  /**
   * Writable, so the card can be toggled; the choice holds until the request changes, which sets
   * the start value again. A past request with two beneficiaries starts closed, while one whose
   * list is empty or absent starts open.
   */
  protected readonly abierta = linkedSignal(() => this.solicitud().actual || !this.solicitud().beneficiarios?.length);

  /** The card holder is part of every request, and comes first. */
  protected readonly personas = computed(() => {
    // What remains after taking the beneficiaries out carries the state and descriptions of the
    // card holder's own part.
    const { beneficiarios, ...solicitud } = this.solicitud();
    const { kelnu, nombre, apellido1, apellido2 } = this.globalService.globalData();
    // The identity from the session comes after the spread, so it wins over fields of the same
    // name in the request. With no beneficiaries the list still has this one row.
    return [{ ...solicitud, kelnu, nombre, apellido1, apellido2 }, ...(beneficiarios ?? [])].map((persona) => ({
      kelnu: persona.kelnu,
      nombre: nombreCompleto(persona)?.toUpperCase(),
      estado: ESTADOS[persona.estado],
      descripcion: this.descripcion(persona),
    }));
  });

  protected showPdf(idSolicitudRaf: string): void {
    this.pdfDialogService.openPdfDialog(
      this.copagoService.getUrlResguardo(idSolicitudRaf),
      t('Resguardo Solicitud'),
      t('Ha habido un problema al cargar el resguardo. Inténtalo más tarde.'),
    );
  }

  /** The server writes "PENDIENTE DE FIRMA". */
  private descripcion({ descripcionEstadoES: es, descripcionEstadoEU: eu }: DescripcionEstado): string {
    // Lower case has to come first, because the next step only raises letters: "PENDIENTE DE
    // FIRMA" becomes "pendiente de firma" and then "Pendiente De Firma". The pattern takes a
    // letter at the start or after a blank, accented ones included; a letter after a hyphen or
    // bracket stays small.
    const texto = this.i18nService.elegir({ es, eu }).toLowerCase();
    return texto.replace(/(?<!\S)\p{L}/gu, (letra) => letra.toUpperCase());
  }
}
