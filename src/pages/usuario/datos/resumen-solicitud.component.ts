import { ChangeDetectionStrategy, Component, computed, inject, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { firstValueFrom, map } from 'rxjs';
import { EstadoSolicitudCambioDatos } from '@core/api/paciente/paciente.datos.records';
import { CredencialAcceso } from '@core/config/app-constants';
import { EnvService } from '@core/config/env.service';
import { html, Ventana } from '@core/dialogs/dialog.types';
import { ventanas } from '@core/dialogs/ventanas';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { campo, falta, siempre } from '@shared/formularios/campo';
import { CampoComponent } from '@shared/formularios/campo.component';
import { formulario } from '@shared/formularios/formulario';
import { esCorreo } from '@shared/formularios/validadores';
import { envio } from '@shared/peticiones/envio';
import { UploadFileComponent } from '@shared/subidas/upload-file.component';
import { FilterCambioZBPipe } from '@shared/textos/textos.pipes';
import { CAMBIOS_SOLICITADOS, SOLICITUD_ENVIADA } from '@shared/peticiones/solicitud-enviada';
import { confirmarPassword } from '../confirmar-password';
import { agrupar, getDireccionSolicitudAutomatica, setArrayCambios, setArrayCambiosAutomaticos, type Cambio, type TipoCambio } from './cambios';
import { DatosState } from './datos.state';
import { fechaDelDia } from './fecha-del-dia';

const { Ok, PendienteRevisionIMQ, RequiereConfirmacion, RequiereConfirmacionZonaBasica } = EstadoSolicitudCambioDatos;
const PROPIETARIO = {
  explicacion: t('Antes de cambiar los teléfonos o el correo electrónico de la tarjeta sanitaria, confirma que eres tú.'),
  accion: t('Enviar'),
};
const FALLO = t('No se pudo completar la solicitud. Inténtalo más tarde.');

const faltaCorreo = (email: string) =>
  falta(email, esCorreo(email), t('Debes introducir un e-mail para recibir una copia de la solicitud'), t('Formato de e-mail incorrecto'));

interface Respuesta {
  codigo?: EstadoSolicitudCambioDatos;
  /** The server's own text. */
  detalle?: string;
}

/** All the changes that the patient requests, once more before they are sent. After any failure, the window and the changes stay. */
@Component({
  selector: 'resumen-solicitud',
  templateUrl: './resumen-solicitud.component.html',
  styleUrl: './resumen-solicitud.component.scss',
  imports: [CampoComponent, TranslateDirective, TranslatePipe, UploadFileComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ResumenSolicitudComponent {
  private readonly router = inject(Router);
  private readonly envService = inject(EnvService);
  private readonly i18nService = inject(I18nService);
  private readonly ventanas = ventanas();
  private readonly envio = envio();
  private readonly globalService = inject(GlobalService);
  private readonly confirmarPassword = confirmarPassword();
  private readonly filterCambioZB = inject(FilterCambioZBPipe);
  protected readonly state = inject(DatosState);
  protected readonly ventana = inject(Ventana);

  protected readonly tituloUpload = t(
    'Para solicitar la modificación de tus datos identificativos, debes adjuntar un documento acreditativo (DNI/NIE o pasaporte)',
  );
  protected readonly subtituloUpload = t('Formatos permitidos: doc(x), rtf, odt, pdf, jp(e)g, png, tif y zip. Límite de tamaño: 2MB.');
  protected readonly colores: Record<TipoCambio, string> = {
    Añadir: 'etiqueta--exito',
    Eliminar: 'etiqueta--error',
    Modificar: 'etiqueta--atencion',
  };

  protected readonly form = formulario({ email: this.paraLaCopia() });

  protected readonly grupos = computed(() => agrupar(this.state.cambios()));

  /** True when the patient has agreed to another health zone, and so to other doctors. */
  private necesitaConfirmar = false;
  private readonly adjuntos = viewChild.required(UploadFileComponent);

  protected mostrar({ key, value }: Cambio): string {
    if (key === 'fechaNacimiento') return this.fecha(value);
    return key === 'sexo' ? this.i18nService.translate(value) : value;
  }

  protected async enviar(event: Event): Promise<void> {
    event.preventDefault();
    if (this.adjuntos().enCurso()) return;
    // The e-mail address is checked first, and the document after it.
    const sinDocumento = this.form.valido() && this.state.cambios().datosPersonales.length > 0 && !this.adjuntos().comprobar();
    if (this.form.comprobar(!sinDocumento) && (await this.esPropietario())) await this.envioSolicitud();
  }

  /**
   * The e-mail address for the copy of the request. The copy shows where the patient lives, and somebody else may read their old
   * mailbox. So the copy goes to the new address, if there is one.
   */
  private paraLaCopia() {
    const cambio = this.state.cambios().datosContactoTIS.find(({ key }) => key === 'email');
    const correo = campo(cambio?.value ?? '', faltaCorreo, siempre);
    return cambio ? correo : correo.fijar(this.globalService.globalData().email ?? '');
  }

  /**
   * A new password is sent to these telephones and this e-mail, so a change needs the current password. A patient who signed
   * in with a certificate has no password to confirm.
   */
  private async esPropietario(): Promise<boolean> {
    const { credencialAcceso, datosRepresentante } = this.globalService.globalData();
    const conPassword = (datosRepresentante?.credencialAcceso ?? credencialAcceso) === CredencialAcceso.cnc;
    return !conPassword || !this.state.cambios().datosContactoTIS.length || (await this.confirmarPassword(PROPIETARIO)) !== undefined;
  }

  private async envioSolicitud(): Promise<void> {
    const texto = await this.adjuntos().subir(this.solicitud(), t('Envío de solicitud'), {
      cumple: (texto) => solicitado(leer(texto)),
      consta: () => this.state.constan().pipe(map((constan) => constan && JSON.stringify({ codigo: Ok } satisfies Respuesta))),
    });
    // Reads the address again in any case: a request whose answer got lost may have changed it.
    this.globalService.reloadDomicilio();
    if (texto === null) return;
    this.necesitaConfirmar = false;
    const respuesta = leer(texto);
    // A patient who has left the page is not asked any more. Without their answer, nothing was requested.
    if (solicitado(respuesta)) await this.mostrarMensajeSubidaCorrecta(respuesta!);
    else if (respuesta?.detalle && this.envio.enPantalla()) await this.modalConfirmacionCambioZB(respuesta.detalle);
    else void this.envio.avisar(FALLO);
  }

  private async solicitud() {
    const [cambios, form, localidades] = [this.state.cambios(), this.state.form(), this.state.localidades()];
    const direccion = getDireccionSolicitudAutomatica(cambios, form, this.state.idPortal(), localidades, this.necesitaConfirmar);
    return {
      idioma: this.i18nService.getCurrentLanguage(),
      email: this.form.email.valor(),
      cambios: JSON.stringify(setArrayCambios(cambios, (es) => this.i18nService.translate(es), this.fecha)),
      cambiosAutomaticos: JSON.stringify(setArrayCambiosAutomaticos(cambios, form)),
      cambiosLocalidad: JSON.stringify(direccion),
      version: String(await firstValueFrom(this.envService.getVersion())),
    };
  }

  private async modalConfirmacionCambioZB(detalle: string): Promise<void> {
    const respuesta = await this.ventanas.preguntar(html(this.filterCambioZB.transform(detalle)), {
      titulo: t('Confirmar cambio de Zona Básica'),
      respuestas: { no: t('Cancelar'), si: t('Confirmar') },
    });
    if (respuesta === 'no') this.ventana.cerrar();
    if (respuesta !== 'si') return;
    this.necesitaConfirmar = true;
    await this.envioSolicitud();
  }

  private async mostrarMensajeSubidaCorrecta({ codigo, detalle }: Respuesta): Promise<void> {
    const frases = codigo === PendienteRevisionIMQ ? SOLICITUD_ENVIADA : CAMBIOS_SOLICITADOS;
    const mensaje = detalle ? html(detalle) : frases;
    if (await this.envio.avisar(mensaje, { titulo: t('Confirmación'), tipo: 'info' })) await this.router.navigate(['inicio'], { replaceUrl: true });
  }

  private readonly fecha = (dia: string) => fechaDelDia(dia, this.i18nService.getCurrentLanguage());
}

/** True when the server has accepted the request. With the other codes, it first wants the patient's confirmation. */
const solicitado = (respuesta: Respuesta | null): boolean =>
  !!respuesta && respuesta.codigo !== RequiereConfirmacion && respuesta.codigo !== RequiereConfirmacionZonaBasica;

/** Null when the text cannot be read. */
function leer(texto: string): Respuesta | null {
  try {
    return JSON.parse(texto);
  } catch {
    return null;
  }
}
