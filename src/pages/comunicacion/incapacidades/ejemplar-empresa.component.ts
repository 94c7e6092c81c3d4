/*
 * Offers the employer's copy of one certificate in two ways, from inside a dialog window. Sending
 * by e-mail waits for the request and closes the window only on success. Viewing closes the window
 * at once and leaves the document to EjemplaresService. Both paths read the certificate from the
 * required input parte, which whoever opens the window has to supply.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { EjemplarPara, type Parte } from '@core/api/documentos/it.records';
import { ItService } from '@core/api/documentos/it.service';
import { Ventana } from '@core/dialogs/dialog.types';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { DocumentoPorCorreoComponent } from '@shared/documentos/documento-por-correo.component';
import { envio } from '@shared/peticiones/envio';
import { EjemplaresService } from './ejemplares.service';

/** The employer's copy of a certificate, by e-mail or as a document on screen. */
@Component({
  selector: 'ejemplar-empresa',
  template: `
    <documento-por-correo (enviar)="enviarPorCorreoEjemplarEmpresa($event)" (ver)="ver()">
      <p>
        <span translate>
          Puedes enviar el ejemplar para la empresa al correo electrónico asociado a tu usuario (posteriormente puedes reenviarlo si deseas a tu
          empresa), o pulsar en
        </span>
        "{{ 'Ver' | translate }}"
        <span translate>para visualizar o descargar la incapacidad temporal:</span>
      </p>
    </documento-por-correo>
  `,
  imports: [DocumentoPorCorreoComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EjemplarEmpresaComponent {
  /**
   * Required: reading it before it has been set throws, so it is read inside the methods and not
   * in a field initialiser.
   */
  readonly parte = input.required<Parte>();

  private readonly ventana = inject(Ventana);
  private readonly ejemplares = inject(EjemplaresService);
  private readonly envio = envio();
  private readonly i18nService = inject(I18nService);
  private readonly itService = inject(ItService);

  /** The window stays open until the e-mail is sent. Otherwise the patient would have to type the address again. */
  protected async enviarPorCorreoEjemplarEmpresa(correo: string): Promise<void> {
    // Read once, before the wait, so the identifier and the date belong to the same certificate.
    const { guidParte, fechaParte } = this.parte();
    const peticion = this.itService.enviarCorreoEjemplarEmpresa(correo, guidParte, this.i18nService.getCurrentLanguage(), fechaParte);
    // The result tells success from failure, and the texts for progress, failure and success are
    // left to envio. The code after the wait relies on that result and has no error handling of
    // its own.
    const enviado = await this.envio.enviar(peticion, {
      titulo: t('Ejemplar empresa'),
      progreso: t('Enviando el ejemplar para la empresa por correo...'),
      fallo: t('No se pudo enviar el correo. Inténtalo más tarde.'),
      exito: t('Correo enviado correctamente'),
    });
    // After a failure nothing is closed, so the typed address is still there for another try.
    if (enviado) this.ventana.cerrar();
  }

  protected ver(): void {
    // Closed first, so that the document does not open on top of this window.
    this.ventana.cerrar();
    this.ejemplares.showInforme(this.parte(), EjemplarPara.Empresa);
  }
}
