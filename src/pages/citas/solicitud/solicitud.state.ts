import { Location } from '@angular/common';
import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { defaultIfEmpty, forkJoin, map, type Observable, type Subscription } from 'rxjs';
import { CentroSaludCita, type InfoCitaPrevia } from '@core/api/citas/citas.records';
import { CitasModelService } from '@core/models/citas-model.service';
import type { Consultorio, Hueco, RespuestaReserva, Servicio, TipoServicio } from '@core/api/citas/citas-solicitud.records';
import { CitasSolicitudService } from '@core/api/citas/citas-solicitud.service';
import { TipoCita } from '@core/config/app-constants';
import { EnvService } from '@core/config/env.service';
import { GlobalService } from '@core/session/global.service';
import { PermisosService } from '@core/session/permisos.service';
import { I18nService } from '@core/texts/i18n.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { alPedirDeNuevo, respuesta, trasEsto } from '@shared/peticiones/carga';
import { EnvioReserva } from '../reserva/envio-reserva';
import { Pasos } from '../reserva/pasos';
import { agendaElegida } from './agenda-elegida';
import { AvisosSolicitud } from './avisos/avisos-solicitud.service';
import { getDatosProfesional, type CitaReservada } from './cita-reservada';
import { preguntasDe, respondido, type Pregunta } from './pasos/respuestas';
import { conVacunaCovid } from './tipos-servicio';

/** The steps, in their order. There is none during the first load, or after a failure. */
export enum Paso {
  ninguno,
  tipo,
  servicio,
  lugar,
  /** The first free slots. */
  huecos,
  calendario,
  /** The questions of the service. */
  preguntas,
  confirmacion,
}

/** The reason why the wizard cannot continue, and what the patient can do about it. */
export interface Fallo {
  /** In Spanish, shown translated, as HTML. Without it, the error panel shows its own text. */
  mensaje?: string;
  telefono: string;
  /** True when a new attempt may succeed soon. */
  reintento?: boolean;
  /** True when a booking was sent, and its result is unknown. */
  trasEnvio?: boolean;
  /** True when another service may still have free hours. */
  otraOpcion?: boolean;
}

const SIN_HUECOS = t(
  'Lo sentimos, en estos momentos no hay citas disponibles para reservar desde Velmora en el servicio seleccionado. Ponte en contacto con tu Centro de Salud.',
);

/**
 * The answer to use when the booking is made, but its own answer got lost. Only the real answer tells whether the centre's map
 * is useful.
 */
const SIN_MAPA = false;

/**
 * The state of a booking, from the type of service to the booked appointment. The page provides it, and shows the step
 * `pasoActual`, or else the reason why the booking cannot continue (`fallo`). While `cargando` is true, the step's component is
 * destroyed, so its choices are kept here. A step reads the signals and reports its choice with its `change…` method. This
 * class decides what comes next.
 */
@Injectable()
export class SolicitudState {
  private readonly avisos = inject(AvisosSolicitud);
  private readonly citasModelService = inject(CitasModelService);
  private readonly citasSolicitudService = inject(CitasSolicitudService);
  private readonly envService = inject(EnvService);
  private readonly globalService = inject(GlobalService);
  private readonly i18nService = inject(I18nService);
  private readonly permisosService = inject(PermisosService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly location = inject(Location);
  private readonly envio = new EnvioReserva();
  private readonly pasos = new Pasos(Paso.ninguno);

  readonly hayAnterior = this.pasos.hayAnterior;
  readonly cargando = signal(true);
  readonly fallo = signal<Fallo | null>(null);
  readonly pasoActual = computed((): Paso => (this.fallo() ? Paso.ninguno : this.pasos.actual()));
  /** True when Back returns to the current step: while the next one is loading, or after it has failed. */
  readonly puedeSeguirAqui = computed(() => (this.cargando() || !!this.fallo()) && this.pasos.actual() !== Paso.ninguno);

  readonly infoCitaPrevia = signal<InfoCitaPrevia | null>(null);
  readonly serviciosCitacion = signal<readonly TipoServicio[]>([]);
  readonly tipoServicioSeleccionado = signal<TipoServicio | null>(null);
  /** Null for a type that is booked directly in the agendas of its places. */
  readonly servicioSeleccionado = signal<Servicio | null>(null);
  readonly consultorios = signal<readonly Consultorio[]>([]);
  readonly consultorioSeleccionado = signal<Consultorio>({});
  readonly huecosPrimerDia = signal<readonly Hueco[]>([]);
  readonly huecoSeleccionado = signal<Hueco | null>(null);
  /** The questions of the service, with the patient's answers. */
  readonly preguntas = signal<readonly Pregunta[]>([]);
  readonly citaReservada = signal<CitaReservada | null>(null);

  readonly soloCitas = this.globalService.soloCitas();
  /** True for a test that follows from an event. Its type is already chosen, and the patient cannot go back to another type. */
  readonly citacionPCR = signal(false);
  readonly showVolver = signal(true);

  readonly agenda = computed(() => {
    const tipo = this.tipoServicioSeleccionado();
    const id = (tipo?.multiAgenda ? tipo.id : this.servicioSeleccionado()?.id) ?? '';
    return agendaElegida(this.citasSolicitudService, id, !!tipo?.multiAgenda, this.consultorioSeleccionado());
  });

  /** The type of service with which the booking began. The button of the error panel starts with it again. */
  private preseleccion: TipoServicio | null = null;
  private lectura?: Subscription;
  /** True when somebody else has taken one of the first free slots since they were read. */
  private huecosCaducados = false;
  /** True when these slots are on the current step. */
  private readonly muestraCaducados = () => this.huecosCaducados && this.pasos.actual() === Paso.huecos;
  /** The questions of each service, with the answers so far: a patient who goes back and returns finds their answers again. */
  private readonly respuestas = new Map<string, Pregunta[]>();

  constructor() {
    // Also reads again while nothing is chosen: the types that can be booked depend on the patient's appointments.
    alPedirDeNuevo(() => {
      if (this.cargando()) return;
      if (this.fallo()) this.reintentar();
      else if ([Paso.tipo, Paso.confirmacion].includes(this.pasoActual())) this.pedirOtra();
    });
    this.destroyRef.onDestroy(() => this.citasModelService.setCitacionPCR(false));
  }

  /** @param cita a type of service as JSON, with which the booking begins */
  iniciar(cita: string | null): void {
    // The router still has the address with which the booking began, so it treats the same page, chosen again, as a new one.
    const otraVezLaMisma = !cita && this.preseleccion && this.pasoActual() !== Paso.confirmacion;
    if (otraVezLaMisma) {
      if (!this.cargando()) this.reintentar();
      return;
    }
    this.vaciar();
    this.preseleccion = cita ? leerPreseleccion(cita) : null;
    this.citacionPCR.set(!!this.preseleccion && this.citasModelService.getCitacionPCR());
    this.getInformacionInicial();
    // After a reload, an ordinary booking begins.
    if (cita) this.location.replaceState('/citas/solicitud-cita', '', this.location.getState());
  }

  /**
   * The button of the error panel. After a failed read it leads to the current step, as Back does. After a failed send the
   * booking starts again, because this also looks for an appointment that was made.
   */
  trasFallo(): void {
    const fallo = this.fallo();
    // The second press came before the panel was gone.
    if (!fallo) return;
    if (fallo.otraOpcion) this.otraOpcion();
    else if (this.puedeSeguirAqui() && !fallo.trasEnvio) this.seguirAqui();
    else this.reintentar();
  }

  /**
   * For a place or a service without free hours. A test after an event can be made in other places. Otherwise the patient
   * chooses another service.
   */
  private otraOpcion(): void {
    if (this.preseleccion && this.consultorios().length > 1) this.reintentar();
    else this.pedirOtra();
  }

  /** Starts an ordinary booking from the first step, with nothing chosen. */
  pedirOtra(): void {
    this.preseleccion = null;
    this.citacionPCR.set(false);
    this.citasModelService.setCitacionPCR(false);
    this.reintentar();
  }

  /** Starts this booking again from its beginning. */
  reintentar(): void {
    this.vaciar();
    this.getInformacionInicial();
  }

  private vaciar(): void {
    this.pasos.vaciar();
    this.huecosCaducados = false;
    this.fallo.set(null);
    this.tipoServicioSeleccionado.set(null);
    this.servicioSeleccionado.set(null);
    this.consultorioSeleccionado.set({});
    this.huecoSeleccionado.set(null);
    this.showVolver.set(true);
  }

  /** Returns to the step before. The slot is no longer chosen; the other choices stay. */
  pasoAnterior(): void {
    this.huecoSeleccionado.set(null);
    this.pasos.volver();
    if (!this.pasoActual()) this.pedirOtra();
    else if (this.muestraCaducados()) this.getHuecosPrimerDia();
  }

  /** Returns to the current step. A booking that is being sent goes on. */
  seguirAqui(): void {
    if (this.cargando() && this.lectura?.closed) return;
    this.lectura?.unsubscribe();
    this.cargando.set(false);
    this.fallo.set(null);
  }

  change1TipoServicioSeleccionado(tipo: TipoServicio): void {
    this.tipoServicioSeleccionado.set(tipo);
    this.servicioSeleccionado.set(null);
    if (!tipo.multiAgenda) return this.pasos.irAPaso(Paso.servicio);
    this.preguntas.set([]);
    this.leer(this.citasSolicitudService.getConsultoriosMultiAgenda(tipo.id), (consultorios) => this.elegirLugar(consultorios));
  }

  change2ServicioSeleccionado(servicio: Servicio): void {
    this.servicioSeleccionado.set(servicio);
    const { id } = servicio;
    const peticion = forkJoin([this.citasSolicitudService.getConsultorios(id), this.citasSolicitudService.getRequisitos(id)]);
    this.leer(peticion, ([consultorios, requisitos]) => {
      if (!this.respuestas.has(id)) this.respuestas.set(id, preguntasDe(requisitos, this.globalService.globalData().telefono));
      this.preguntas.set(this.respuestas.get(id)!);
      this.elegirLugar(consultorios);
    });
  }

  change3ConsultorioSeleccionado(consultorio: Consultorio): void {
    this.consultorioSeleccionado.set(consultorio);
    this.getHuecosPrimerDia();
  }

  /** Without a slot, the patient wants to see the calendar. */
  changeHuecoSeleccionado(hueco: Hueco | null): void {
    if (!hueco) return this.pasos.irAPaso(Paso.calendario);
    this.huecoSeleccionado.set(hueco);
    if (this.preguntas().length) this.pasos.irAPaso(Paso.preguntas);
    else void this.saveCita(hueco);
  }

  /** The answers are in `preguntas`. */
  change6RequisitosSeleccionados(): void {
    void this.saveCita(this.huecoSeleccionado()!);
  }

  /** The calendar reads its days itself. Without them, Back leads to the step before it. */
  sinCalendario(): void {
    this.pasos.volver();
    this.manageError();
  }

  private manageError(): void {
    this.fallar({ reintento: true });
  }

  private getInformacionInicial(): void {
    this.envio.buscarAnteriores();
    this.leer(this.citasModelService.getInfoCitaPrevia(), (info) => {
      const { datosRepresentante } = this.globalService.globalData();
      const email = datosRepresentante ? datosRepresentante.email : info.email;
      this.infoCitaPrevia.set({ ...info, email, centroSalud: info.centroSalud ?? new CentroSaludCita() });
      void this.avisos.previos(info);
      const { puedePedirCitaPorInternet, informacionError } = info.citaPorInternetEsPosible;
      if (!puedePedirCitaPorInternet) this.bloquear(informacionError === 'Bloqueo' ? info : null);
      else if (this.preseleccion) this.empezarCon(this.preseleccion);
      else this.getServicios();
    });
  }

  private bloquear(info: InfoCitaPrevia | null): void {
    this.i18nService.addTranslationsByLangKey({ es: info?.mensajeBloqueoEs, eu: info?.mensajeBloqueoEu });
    this.fallar({ mensaje: info?.mensajeBloqueoEs ?? '' });
  }

  private getServicios(): void {
    this.leer(this.citasSolicitudService.getServiciosCitacion(), ({ servicios }) => {
      const conVacuna = this.soloCitas && this.permisosService.tiene('covidCitaVacuna_view');
      this.serviciosCitacion.set(conVacuna ? conVacunaCovid(servicios, this.globalService.globalData().tipoDestacadoCitacion) : servicios);
      if (this.serviciosCitacion().length) this.pasos.irAPaso(Paso.tipo);
      else this.manageError();
    });
  }

  private empezarCon(tipo: TipoServicio): void {
    this.showVolver.set(false);
    this.change1TipoServicioSeleccionado({ ...tipo, icon: 'icon-mobile-test-tube' });
  }

  /** Skips the step when there is only one place. */
  private elegirLugar(consultorios: readonly Consultorio[]): void {
    const hayVarios = consultorios.length > 1;
    this.consultorios.set(consultorios);
    this.consultorioSeleccionado.set((!hayVarios && consultorios[0]) || {});
    if (hayVarios) this.pasos.irAPaso(Paso.lugar);
    else this.getHuecosPrimerDia();
  }

  private getHuecosPrimerDia(): void {
    this.leer(this.agenda().primerosHuecos(), (huecos) => {
      if (!huecos.length) return this.fallar({ mensaje: SIN_HUECOS, otraOpcion: true });
      this.huecosCaducados = false;
      this.huecosPrimerDia.set(huecos.slice(0, 4));
      this.pasos.irAPaso(Paso.huecos);
    });
  }

  private async saveCita(hueco: Hueco): Promise<void> {
    if (!this.envio.conLinea()) return;
    const info = this.infoCitaPrevia()!;
    const lugar = this.consultorioSeleccionado();
    const reserva: CitaReservada = {
      hueco,
      centro: { ...new CentroSaludCita(), ...info.centroSalud },
      consultorio: lugar.codigoActo ? lugar : null,
      email: info.email ?? '',
      profesional: getDatosProfesional(hueco, info.profesionalesPaciente),
      tipoServicio: this.tipoServicioSeleccionado()!,
      servicio: this.servicioSeleccionado(),
      urlLocalizacion: '',
    };
    const codigoCentro = reserva.consultorio ? (lugar.codigoConsultorio ?? '') : reserva.centro.codigo;
    // The appointment is valid without its map, so no step waits for the map, and a failure does not matter.
    const mapa = respuesta(this.citasModelService.getUrlLocalizacionCentro(codigoCentro, TipoCita.vantea)).catch(() => null);
    this.cargando.set(true);
    this.citaReservada.set(null);
    const desenlace = await this.envio.enviar([hueco], this.reservar(reserva), SIN_MAPA);
    if (!desenlace) return;
    this.cargando.set(false);
    if (desenlace.fin === 'fallida') this.fallar({ reintento: true, trasEnvio: true });
    else if (desenlace.fin === 'ocupada') await this.ocupada(desenlace.leido);
    else if (desenlace.fin === 'reservada') {
      if (reserva.servicio) this.respuestas.delete(reserva.servicio.id);
      this.citaReservada.set(reserva);
      this.pasos.irAPaso(Paso.confirmacion);
      const urlLocalizacion = desenlace.respuesta && (await mapa);
      if (urlLocalizacion) this.citaReservada.update((cita) => (cita === reserva ? { ...cita, urlLocalizacion } : cita));
    }
  }

  /** Sends the booking. True when the map of the centre is useful to the patient. */
  private reservar({ hueco, tipoServicio, servicio, profesional }: CitaReservada): Observable<boolean> {
    const lugar = this.consultorioSeleccionado();
    const requisitos = this.preguntas().map((pregunta) => respondido(pregunta, this.envService.isPhoneApp()));
    const peticion = servicio
      ? this.citasSolicitudService.seleccionCita(servicio.id, hueco, requisitos, lugar, profesional.nombre)
      : this.citasSolicitudService.seleccionCitaMultiAgenda(tipoServicio.id, hueco, lugar);
    return peticion.pipe(map((respuesta: RespuestaReserva | null) => !!respuesta && respuesta.showMapa !== false));
  }

  /** Leads back to the step where the patient has chosen the hour, which then shows what is free now. */
  private async ocupada(leido: Promise<boolean>): Promise<void> {
    this.huecosCaducados = true;
    if (!(await leido)) return;
    if (this.pasoActual() === Paso.preguntas) return this.pasoAnterior();
    if (this.pasoActual() !== Paso.huecos) return;
    this.huecoSeleccionado.set(null);
    this.getHuecosPrimerDia();
  }

  private fallar(fallo: Omit<Fallo, 'telefono'>): void {
    const telefono = this.tipoServicioSeleccionado()?.multiAgenda
      ? this.consultorioSeleccionado().telefono
      : this.infoCitaPrevia()?.centroSalud?.telefonoCitacion;
    this.cargando.set(false);
    // Back must not lead to slots that are taken.
    if (this.muestraCaducados()) this.pasos.volver();
    this.fallo.set({ ...fallo, telefono: telefono ?? '' });
  }

  /** Reads one thing at a time: while it loads, there is no step in which the patient could choose. */
  private leer<T>(peticion: Observable<T>, alLlegar: (datos: T) => void): void {
    this.cargando.set(true);
    this.lectura = trasEsto(() => peticion.pipe(defaultIfEmpty(null)))
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: (datos) => {
          this.cargando.set(false);
          if (datos !== null) alLlegar(datos);
          // A central dialog has told the patient why. They continue in the step on screen, unless there is none yet or its
          // slots are taken.
          else if (!this.pasoActual() || this.muestraCaducados()) this.manageError();
        },
        error: () => this.manageError(),
      });
  }
}

/** Reads the type of service from the address. Null when the text lacks a field that every type has. */
function leerPreseleccion(cita: string): TipoServicio | null {
  try {
    const tipo = JSON.parse(cita);
    return typeof tipo?.id === 'string' && typeof tipo.descripcion === 'string' ? tipo : null;
  } catch {
    return null;
  }
}
