/*
 * Carries a request for copayment help from the loaded patient data, through a list of steps, to
 * the upload. `datos` loads the reply and `rellenar` copies it into the fields; each step object
 * then judges its own part. `pasoSiguiente` asks the current step and stays, advances or, on the
 * last one, sends. The input lives in fields and signals here, which the step components share. A
 * successful upload and a failed load both end at the list of requests.
 */
import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { Router } from '@angular/router';
import { tap } from 'rxjs';
import type { DatosCopagoPaciente, DatosParaSolicitud } from '@core/api/documentos/copago.records';
import { CopagoService } from '@core/api/documentos/copago.service';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { carga } from '@shared/peticiones/carga';
import { esCorreo, esTelefono } from '@shared/formularios/validadores';
import { MIB } from '@shared/subidas/limites';
import { UploadFileService } from '@shared/subidas/upload-file.service';
import { Campo, formatoCuenta, validDNI } from './campos';
import { Elegible, maxFileSize } from './elegible';
import { checkIbanCuenta, UtilsIBAN } from './utils-iban';

/**
 * Counts marked people alone: 8 pass, 9 are refused.
 */
const maxBeneficiarios = 8;

/**
 * Marked for translation here, but translated only when the dialog is built, so the text is in the
 * language of that moment.
 */
const EXITO = [
  t('Envío realizado con éxito.'),
  t('Recibirás una copia de la solicitud en tu correo electrónico.'),
  t(
    'Los cambios solicitados no se aplicarán inmediatamente. Recogeremos tu solicitud y ésta será tramitada por el Servicio Orvanio de Salud-Kerlatza.',
  ),
];

/**
 * A request for help with the price of medicines, from what the health service knows to the sent form. The page provides
 * it and shows the step `paso()`. All that the patient gives stands here, so no step can lose it.
 */
@Injectable()
export class SolicitudCopagoState {
  private readonly copagoService = inject(CopagoService);
  private readonly globalService = inject(GlobalService);
  private readonly i18nService = inject(I18nService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly uploadFileService = inject(UploadFileService);
  private readonly router = inject(Router);
  private readonly destroyRef = inject(DestroyRef);

  /**
   * The fields are filled inside `tap`, so they already have their values when `carga` receives
   * the data.
   */
  readonly datos = carga(
    () => this.copagoService.getDatosCopagoPaciente().pipe(tap((datos) => this.rellenar(datos))),
    () => this.showError(),
  );

  /**
   * Index into `pasos()`, from 0.
   */
  readonly pasoActual = signal(0);
  /** The patient has tried to leave the step as it is. */
  readonly enviado = signal(false);

  readonly domicilio = new Campo(t('Debes introducir un domicilio'));
  readonly codigoPostal = new Campo(t('Debes introducir un código postal'));
  readonly localidad = new Campo(t('Debes introducir una localidad'));
  readonly email = new Campo(t('Debes introducir un correo electrónico válido'), esCorreo);
  readonly telefono = new Campo(t('Debes introducir un teléfono válido'), esTelefono);

  readonly titularNombre = new Campo(t('Debes introducir el nombre del titular de la cuenta'));
  readonly titularApellido1 = new Campo(t('Debes introducir el primer apellido del titular de la cuenta'));
  readonly titularApellido2 = new Campo(t('Debes introducir el segundo apellido del titular de la cuenta'));
  readonly titularNif = new Campo(t('Debes introducir el DNI del titular de la cuenta con el formato correcto'), validDNI);
  readonly cuenta = new Campo(t('Debes introducir una cuenta correcta'), UtilsIBAN.validIBAN, formatoCuenta(''));

  /** The account as it is sent, in one piece. */
  readonly iban = computed(() => this.cuenta.valor().replace(/\s/g, ''));

  readonly beneficiarios = signal<readonly Elegible[]>([]);
  /**
   * Reads `show` of each person, so one changed mark updates the limit check, the size check and
   * the list that is sent.
   */
  readonly beneficiariosMarcados = computed(() => this.beneficiarios().filter(({ show }) => show()));

  /** The band of the patient's income; false when it was not told in time. */
  readonly nivelRenta = signal<'1' | '2' | false | null>(null);
  /**
   * Null means not judged yet; false means that it was missing when the patient tried to send.
   */
  readonly checkAutorizo = signal<boolean | null>(null);

  /**
   * `completo` is a function because it must judge the fields at the moment of the press. It also
   * uses `correctos`, a field that is initialised further down and does not exist yet while this
   * object is built.
   */
  private readonly solicitante = {
    id: 'solicitante',
    titulo: t('Datos del titular'),
    completo: () => this.correctos(this.domicilio, this.codigoPostal, this.localidad, this.email, this.telefono),
  };
  private readonly bancarios = {
    id: 'bancarios',
    titulo: t('Datos bancarios'),
    completo: () => this.correctos(this.titularNombre, this.titularApellido1, this.titularApellido2, this.titularNif, this.cuenta),
  };
  private readonly deBeneficiarios = {
    id: 'beneficiarios',
    titulo: t('Datos de los beneficiarios'),
    completo: () => this.comprobarBeneficiarios(),
  };
  private readonly confirmacion = { id: 'confirmacion', titulo: t('Confirmación'), completo: () => this.comprobarDeclaraciones() };
  /** Whoever asks only for themselves has one less. */
  readonly pasos = computed(() => [
    this.solicitante,
    this.bancarios,
    ...(this.beneficiarios().length ? [this.deBeneficiarios] : []),
    this.confirmacion,
  ]);
  readonly paso = computed(() => this.pasos()[this.pasoActual()]);
  /**
   * Compares the object and not the index, because the list varies: the confirmation has index 2
   * without beneficiaries and 3 with them.
   */
  readonly esUltimo = computed(() => this.paso() === this.confirmacion);

  /**
   * Index 0 has no step before it, so going back from there leaves the form.
   */
  pasoAnterior(): void {
    if (this.pasoActual()) this.irAPaso(this.pasoActual() - 1);
    else this.volverListadoSolicitudes();
  }

  /** Whether the step was complete: the next one is on screen, or the request is on its way. */
  pasoSiguiente(): boolean {
    // Set before the check, so that it stays true on a refused step. `irAPaso` clears it for the
    // next one.
    this.enviado.set(true);
    if (!this.paso().completo()) return false;
    // Nobody waits for the upload here: true on the last step means that sending has started, not
    // that it succeeded.
    if (this.esUltimo()) void this.solicitarCopago();
    else this.irAPaso(this.pasoActual() + 1);
    return true;
  }

  private irAPaso(paso: number): void {
    this.enviado.set(false);
    this.pasoActual.set(paso);
  }

  private rellenar({ datosTitular, beneficiarios, cuentaBancaria }: DatosCopagoPaciente): void {
    // Whoever acts for somebody is the one to be reached.
    const contacto = this.globalService.globalData().datosRepresentante ?? datosTitular;
    // The address is the patient's own even when `contacto` is a representative; only the email
    // and the telephone follow the contact.
    this.domicilio.fijar(datosTitular.domicilio);
    this.codigoPostal.fijar(datosTitular.codigoPostal);
    this.localidad.fijar(datosTitular.localidad);
    this.email.fijar(contacto.email);
    this.telefono.rellenar(contacto.telefono);

    // Proposes the patient as the account holder, while the DNI comes from the known account, if
    // there is one.
    this.titularNombre.rellenar(datosTitular.nombre);
    this.titularApellido1.rellenar(datosTitular.apellido1);
    this.titularApellido2.rellenar(datosTitular.apellido2);
    this.titularNif.rellenar(cuentaBancaria?.nifTitular);
    // An old number of 20 digits comes back as ES, two check digits and those digits, 24
    // characters in all. A missing account becomes an empty text, fails the test for ES and leaves
    // the field at its initial value.
    const cuenta = checkIbanCuenta(cuentaBancaria?.cuenta ?? '');
    // The field takes Spanish accounts alone: the digits of another would pass for one.
    if (cuenta.startsWith('ES')) this.cuenta.rellenar(formatoCuenta(cuenta));

    // A missing list counts as empty, which also takes the beneficiaries' step out of `pasos()`.
    // The objects are new for each reply, so earlier marks and files do not carry over.
    this.beneficiarios.set((beneficiarios ?? []).map((beneficiario) => new Elegible(beneficiario)));
  }

  /**
   * `correcto` is taken off the field and called alone, so it must work without `this`.
   */
  private correctos = (...campos: Campo[]) => campos.every(({ correcto }) => correcto());

  /**
   * Checks the number of people, then each person, then the sum of the files, and stops at the
   * first check that fails. With nobody marked, all three pass: beneficiaries are optional.
   */
  private comprobarBeneficiarios(): boolean {
    const marcados = this.beneficiariosMarcados();
    const i18n = this.i18nService;
    if (marcados.length > maxBeneficiarios) {
      const aviso = i18n.instant(t('Has superado el máximo de beneficiarios por solicitud. Por favor, selecciona una máximo de'));
      this.modalDialogService.openDialog(`${aviso} ${maxBeneficiarios} ${i18n.instant(t('beneficiarios'))}`);
      return false;
    }
    // Every one of them is looked at, so that all faults show at once.
    if (marcados.filter((persona) => !persona.comprobar()).length) return false;
    // A person without a file adds 0. A sum of exactly `maxFileSize` still passes; one byte more
    // is refused.
    const total = marcados.reduce((suma, { consentimiento }) => suma + (consentimiento()?.size ?? 0), 0);
    if (total <= maxFileSize) return true;
    const aviso = i18n.instant(t('La suma total de los ficheros de los beneficiarios no puede superar los:'));
    this.modalDialogService.openDialog(`${aviso} ${maxFileSize / MIB}Mb`);
    return false;
  }

  private comprobarDeclaraciones(): boolean {
    // `||` turns null into false and keeps '1' or '2'. Both signals are updated before the result
    // is formed, so two missing answers become visible together.
    this.nivelRenta.update((nivel) => nivel || false);
    this.checkAutorizo.update((acepta) => !!acepta);
    return !!this.nivelRenta() && !!this.checkAutorizo();
  }

  /** What was given stays until it has been sent. */
  private async solicitarCopago(): Promise<void> {
    // A person without a file adds nothing to the uploads, but still goes out in the
    // `beneficiarios` field of the form.
    const consentimientos = this.beneficiariosMarcados().flatMap(({ alias, consentimiento }) => {
      const file = consentimiento();
      return file ? [{ file, alias }] : [];
    });
    const { estado } = await this.uploadFileService.uploadFiles(
      'CopagoService.svc/solicitarCopago',
      consentimientos,
      this.getDatosParaSolicitud(),
      t('Envío de solicitud'),
    );
    // With any other result the patient stays on the confirmation step, and this method shows no
    // message.
    if (estado !== 'enviada') return;
    const exito = EXITO.map((frase) => `<p>${this.i18nService.instant(frase)}</p>`).join('');
    // Waits until the patient closes the dialog, because the next line leaves the page.
    await this.modalDialogService.openDialog(exito, t('Confirmación'), 'info').closed;
    this.volverListadoSolicitudes();
  }

  /** In the order in which the server reads them. */
  private getDatosParaSolicitud(): DatosParaSolicitud {
    // The applicant's identity comes from the loaded reply, not from the editable fields. The `!`
    // holds only after `datos` has loaded.
    const { nombre, apellido1, apellido2, nif } = this.datos.datos()!.datosTitular;
    // The parts are sent both ways: 'A', 'B' and 'C' go separately and also as 'A B C'.
    const titularCuenta = [this.titularNombre.texto(), this.titularApellido1.texto(), this.titularApellido2.texto()];
    return {
      nombre: nombre ?? '',
      apellido1: apellido1 ?? '',
      apellido2: apellido2 ?? '',
      nif: nif ?? '',
      domicilio: this.domicilio.texto(),
      codigoPostal: this.codigoPostal.texto(),
      localidad: this.localidad.texto(),
      telefono: this.telefono.texto(),
      email: this.email.texto(),
      titularCuenta: titularCuenta.join(' '),
      titularCuentaNombre: titularCuenta[0],
      titularCuentaApellido1: titularCuenta[1],
      titularCuentaApellido2: titularCuenta[2],
      nifTitularCuenta: this.titularNif.texto(),
      cuenta: this.iban(),
      idioma: this.i18nService.getCurrentLanguage(),
      beneficiarios: JSON.stringify(this.beneficiariosMarcados().map((persona) => persona.paraEnviar())),
      nivelRenta: this.nivelRenta() || '',
    };
  }

  /** Whoever has left the page meanwhile stays where they are. */
  private volverListadoSolicitudes = () => void (this.destroyRef.destroyed || this.router.navigate(['copago']));

  private showError(): void {
    const mensaje = t('No se han podido obtener los datos del paciente para la tramitación de la solicitud. Inténtalo de nuevo más tarde.');
    // `volverListadoSolicitudes` is an arrow function in a field, so it keeps `this` when passed
    // as a callback.
    void this.modalDialogService.openDialog(mensaje).closed.then(this.volverListadoSolicitudes);
  }
}
