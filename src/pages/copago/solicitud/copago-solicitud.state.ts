import { computed, inject, Injectable, signal } from '@angular/core';
import { Router } from '@angular/router';
import { map, tap } from 'rxjs';
import { PuedeTramitar, type DatosCopagoPaciente, type DatosParaSolicitud } from '@core/api/copago/copago.records';
import { CopagoService } from '@core/api/copago/copago.service';
import { PersonScope } from '@core/auth/person-scope';
import { ventanas } from '@core/dialogs/ventanas';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { alEscribir, campo, exige, type Campo } from '@shared/formularios/campo';
import { telefono } from '@shared/formularios/escritura';
import { formulario, type Formulario } from '@shared/formularios/formulario';
import { carga } from '@shared/peticiones/carga';
import { esCorreo, esTelefono, leerDni } from '@shared/formularios/validadores';
import { MIB } from '@shared/subidas/limites';
import { UploadFileService } from '@shared/subidas/upload-file.service';
import { avisarYSalir } from '@shared/peticiones/avisar-y-salir';
import { envio } from '@shared/peticiones/envio';
import { CAMBIOS_SOLICITADOS } from '@shared/peticiones/solicitud-enviada';
import { dato, validDNI } from './campos';
import { Elegible, maxFileSize } from './elegible';
import { checkIbanCuenta, faltaCuenta, formatoCuenta } from './utils-iban';

const maxBeneficiarios = 8;

interface Paso {
  id: string;
  titulo: string;
  form: Formulario;
  /** Checks everything in the step that is no field. */
  resto?: () => boolean;
}

/**
 * The state of a request for help with the price of medicines, from the data that the health service has to the sent form.
 * The page provides it, and shows the step `paso()`. Everything that the patient fills in is kept here, so no step can lose
 * it.
 */
@Injectable()
export class CopagoSolicitudState {
  private readonly copagoService = inject(CopagoService);
  private readonly globalService = inject(GlobalService);
  private readonly i18nService = inject(I18nService);
  private readonly ventanas = ventanas();
  private readonly uploadFileService = inject(UploadFileService);
  private readonly router = inject(Router);
  private readonly envio = envio();
  private readonly mismaPersona = inject(PersonScope).claim();

  readonly datos = carga(
    () => this.copagoService.getDatosCopagoPaciente().pipe(tap({ next: (datos) => this.rellenar(datos), complete: () => this.salirSinDatos() })),
    avisarYSalir(t('No se han podido obtener los datos del paciente para la tramitación de la solicitud. Inténtalo de nuevo más tarde.'), {
      destino: () => '/copago',
    }),
    { sigue: () => false },
  );

  /** The card holder, who makes the request. The steps show only when the data is there. */
  readonly titular = computed(() => this.datos.datos()!.datosTitular);

  readonly pasoActual = signal(0);

  readonly solicitante = formulario({
    domicilio: dato(t('Debes introducir un domicilio')),
    codigoPostal: dato(t('Debes introducir un código postal')),
    localidad: dato(t('Debes introducir una localidad')),
    email: dato(t('Debes introducir un correo electrónico válido'), esCorreo),
    telefono: dato(t('Debes introducir un teléfono válido'), esTelefono),
  });

  readonly bancarios = formulario({
    titularNombre: dato(t('Debes introducir el nombre del titular de la cuenta')),
    titularApellido1: dato(t('Debes introducir el primer apellido del titular de la cuenta')),
    titularApellido2: dato(t('Debes introducir el segundo apellido del titular de la cuenta')),
    titularNif: dato(t('Debes introducir el DNI del titular de la cuenta con el formato correcto'), (nif) => validDNI(leerDni(nif))),
    cuenta: campo('', faltaCuenta, alEscribir),
  });

  /** The account number as it is sent, without blanks. */
  readonly iban = computed(() => this.bancarios.cuenta.valor().replace(/\s/g, ''));

  readonly beneficiarios = signal<readonly Elegible[]>([]);
  readonly beneficiariosMarcados = computed(() => this.beneficiarios().filter(({ show }) => show()));

  readonly declaraciones = formulario({
    /** The range of the patient's income. */
    nivelRenta: campo<'1' | '2' | ''>('', exige(t('Debes marcar un tramo de renta. Si tu renta es superior, no tendrías derecho a la ayuda.'))),
    /** Null until the patient first touches the checkbox. */
    checkAutorizo: campo<boolean | null>(
      null,
      exige(t('Debes marcar el check de acepto las condiciones para realizar la tramitación')),
      (acepta) => acepta === false,
    ),
  });

  private readonly todos: readonly Paso[] = [
    { id: 'solicitante', titulo: t('Datos del titular'), form: this.solicitante },
    { id: 'bancarios', titulo: t('Datos bancarios'), form: this.bancarios },
    { id: 'beneficiarios', titulo: t('Datos de los beneficiarios'), form: formulario({}), resto: () => this.comprobarBeneficiarios() },
    { id: 'confirmacion', titulo: t('Confirmación'), form: this.declaraciones },
  ];
  /** A patient who requests help only for themselves has one step less. */
  readonly pasos = computed(() => this.todos.filter(({ id }) => id !== 'beneficiarios' || this.beneficiarios().length));
  readonly paso = computed(() => this.pasos()[this.pasoActual()]);
  readonly esUltimo = computed(() => this.paso().id === 'confirmacion');

  pasoAnterior(): void {
    this.irAPaso(this.pasoActual() - 1);
  }

  /** True when the step was complete: then the next step is on screen, or the request is being sent. */
  pasoSiguiente(): boolean {
    const { form, resto } = this.paso();
    if (!form.comprobar(resto?.())) return false;
    if (this.esUltimo()) void this.solicitarCopago();
    else this.irAPaso(this.pasoActual() + 1);
    return true;
  }

  private irAPaso(paso: number): void {
    this.paso().form.enviado.set(false);
    this.pasoActual.set(paso);
  }

  /**
   * Leaves the page when a central dialog has told the patient why there is no data. After the end of the session or a switch
   * of person, the app leads elsewhere by itself.
   */
  private salirSinDatos(): void {
    if (!this.datos.datos() && this.mismaPersona() && !this.router.currentNavigation()) this.volverListadoSolicitudes();
  }

  private rellenar({ datosTitular, beneficiarios, cuentaBancaria }: DatosCopagoPaciente): void {
    // When somebody acts for the card holder, the health service contacts that person.
    const contacto = this.globalService.globalData().datosRepresentante ?? datosTitular;
    this.solicitante.domicilio.fijar(datosTitular.domicilio ?? '');
    this.solicitante.codigoPostal.fijar(datosTitular.codigoPostal ?? '');
    this.solicitante.localidad.fijar(datosTitular.localidad ?? '');
    this.solicitante.email.fijar(contacto.email ?? '');
    this.solicitante.telefono.valor.set(telefono.leer(contacto.telefono ?? ''));

    this.bancarios.titularNombre.valor.set(datosTitular.nombre ?? '');
    this.bancarios.titularApellido1.valor.set(datosTitular.apellido1 ?? '');
    this.bancarios.titularApellido2.valor.set(datosTitular.apellido2 ?? '');
    this.bancarios.titularNif.valor.set(leerDni(cuentaBancaria?.nifTitular ?? ''));
    const cuenta = checkIbanCuenta(cuentaBancaria?.cuenta ?? '');
    // The field accepts only Spanish accounts. The digits of a foreign account could look like a Spanish one.
    if (cuenta.startsWith('ES')) this.bancarios.cuenta.valor.set(formatoCuenta(cuenta));

    this.beneficiarios.set((beneficiarios ?? []).map((beneficiario) => new Elegible(beneficiario)));
  }

  private comprobarBeneficiarios(): boolean {
    const marcados = this.beneficiariosMarcados();
    const i18n = this.i18nService;
    if (marcados.length > maxBeneficiarios) {
      const aviso = i18n.instant(t('Has superado el máximo de beneficiarios por solicitud. Por favor, selecciona una máximo de'));
      void this.ventanas.avisar(`${aviso} ${maxBeneficiarios} ${i18n.instant(t('beneficiarios'))}`);
      return false;
    }
    // Checks every person, so that all errors show at once.
    if (marcados.filter((persona) => !persona.comprobar()).length) return false;
    const total = marcados.reduce((suma, { consentimiento }) => suma + (consentimiento()?.size ?? 0), 0);
    if (total <= maxFileSize) return true;
    const aviso = i18n.instant(t('La suma total de los ficheros de los beneficiarios no puede superar los:'));
    void this.ventanas.avisar(`${aviso} ${maxFileSize / MIB}Mb`);
    return false;
  }

  /** Everything that the patient has filled in stays until it has been sent. */
  private async solicitarCopago(): Promise<void> {
    const consentimientos = this.beneficiariosMarcados().flatMap(({ alias, consentimiento }) => {
      const file = consentimiento();
      return file ? [{ file, alias }] : [];
    });
    const subida = await this.envio.ejecutar(() =>
      this.uploadFileService.uploadFiles(
        this.copagoService.urlSolicitudCopago,
        consentimientos,
        this.getDatosParaSolicitud(),
        t('Envío de solicitud'),
        {
          consta: () =>
            this.copagoService.getSolicitudes().pipe(map(({ puedeTramitar }) => puedeTramitar === PuedeTramitar.solicitudYaEnviadaPeriodoActual)),
        },
      ),
    );
    // The patient has to attach a changed file again, and the step for that opens.
    if (subida?.estado === 'cambiada') {
      for (const persona of this.beneficiariosMarcados()) persona.soltar(subida.ficheros);
      this.irAPaso(this.pasos().findIndex(({ id }) => id === 'beneficiarios'));
    }
    if (subida?.estado !== 'enviada') return;
    // "Back" must not open an empty form for the request that the patient has just sent.
    if (await this.envio.avisar(CAMBIOS_SOLICITADOS, { titulo: t('Confirmación'), tipo: 'info' })) this.volverListadoSolicitudes();
  }

  /** The data in the order in which the server reads it. */
  private getDatosParaSolicitud(): DatosParaSolicitud {
    const { nombre, apellido1, apellido2, nif } = this.titular();
    const texto = ({ valor }: Campo) => valor().trim();
    const titularCuenta = [texto(this.bancarios.titularNombre), texto(this.bancarios.titularApellido1), texto(this.bancarios.titularApellido2)];
    return {
      nombre: nombre ?? '',
      apellido1: apellido1 ?? '',
      apellido2: apellido2 ?? '',
      nif: nif ?? '',
      domicilio: texto(this.solicitante.domicilio),
      codigoPostal: texto(this.solicitante.codigoPostal),
      localidad: texto(this.solicitante.localidad),
      telefono: texto(this.solicitante.telefono),
      email: texto(this.solicitante.email),
      titularCuenta: titularCuenta.join(' '),
      titularCuentaNombre: titularCuenta[0],
      titularCuentaApellido1: titularCuenta[1],
      titularCuentaApellido2: titularCuenta[2],
      nifTitularCuenta: texto(this.bancarios.titularNif),
      cuenta: this.iban(),
      idioma: this.i18nService.getCurrentLanguage(),
      beneficiarios: JSON.stringify(this.beneficiariosMarcados().map((persona) => persona.paraEnviar())),
      nivelRenta: this.declaraciones.nivelRenta.valor(),
    };
  }

  private volverListadoSolicitudes = () => void this.router.navigate(['copago'], { replaceUrl: true });
}
