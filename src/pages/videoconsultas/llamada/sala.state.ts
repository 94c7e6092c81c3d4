import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import { catchError, defer, EmptyError, first, map, of, switchMap, tap, throwError, type Observable, type Subscription } from 'rxjs';
import { OrigenVideoconsulta } from '@core/config/app-constants';
import { EstadoVideoconsulta, type InfoVideoconsulta } from '@core/api/videoconsulta/videoconsulta.records';
import { VideoconsultaService } from '@core/api/videoconsulta/videoconsulta.service';
import { withoutSecrets } from '@core/logging/logging.service';
import { EstadoMiembro, type EventoReunion, type Miembros } from '@shared/videoconsulta/reunion';
import { VideoconsultaPermissionsService } from '@shared/videoconsulta/videoconsulta-permissions.service';
import { WebexService } from '@shared/videoconsulta/webex.service';
import { AvisosSala } from '../avisos/avisos-sala';
import { AccesoSala } from './acceso-sala';
import { A_SOLAS, EN_CURSO, FALLIDOS, presentes, siguiente, TERMINADOS, type EstadoLlamada, type Presentes } from './estados';
import { FALLOS, SIN_FALLO, type Fallo } from './fallos';
import { MediosSala } from './medios-sala';
import { SalidasSala } from './salidas-sala';
import { alSalir, mantenerSesion, nombrarEnCabecera, sesionCerrada, tenerPantalla } from './sesion-sala';
import { Tareas } from './tareas';

/** Milliseconds in which the first pictures of a camera are black. */
const PRIMERAS_IMAGENES = 1_000;
const ESPERA_UNION = 20_000;
const ESPERA_PROFESIONAL = 10_000;
/** Milliseconds. After that, the patient leaves a meeting that does not answer. */
const ESPERA_SALIDA = 10_000;

/**
 * The state of one consultation, from the way in to the way out: permissions, data, registration, meeting, the patient's own
 * picture, joining. `statusCall` is the current state. A step that fails leads to its own "retry…" state, and
 * `entrarVideoconsulta` continues from there. `dejarReunion` is the only way to leave a meeting.
 */
@Injectable()
export class SalaState {
  private readonly qxVideoService = inject(VideoconsultaService);
  private readonly webexService = inject(WebexService);
  private readonly qxVideoTestService = inject(VideoconsultaPermissionsService);
  private readonly acceso = inject(AccesoSala);
  private readonly avisos = inject(AvisosSala);
  private readonly medios = inject(MediosSala);
  private readonly salidas = inject(SalidasSala);

  readonly statusCall = signal<EstadoLlamada>('preparing');
  readonly enCurso = computed(() => EN_CURSO.includes(this.statusCall()));
  /** True when the consultation continues only if the patient asks for it. */
  readonly parada = computed(() => [...FALLIDOS, ...TERMINADOS].includes(this.statusCall()));
  readonly infoVideoconsulta = signal<InfoVideoconsulta | null>(null);
  /** The last failure, for a report to the professional. */
  readonly error = signal(SIN_FALLO);
  readonly sesionCerrada = sesionCerrada();
  /** True while the help on the full screen shows by itself, shortly after patient and professional have met. */
  readonly ayudaPantalla = signal(false);

  private readonly datosAcceso = this.acceso.videoConsultaInputDto;
  private quienes: Presentes = {};
  private conexionOk = false;
  /** True while we retry with the previous token, until the patient is in. */
  private conLoAnterior = false;

  /**
   * Three groups of tasks, by their duration: as long as the room, as long as one attempt with everything that follows from
   * it, and as long as patient and professional are together.
   */
  private readonly consulta = new Tareas();
  private readonly intento = new Tareas();
  private readonly encuentro = new Tareas();
  private esperaProfesional?: Subscription;

  constructor() {
    tenerPantalla(
      computed(() => this.enCurso() || this.statusCall() === 'preready'),
      computed(() => A_SOLAS.includes(this.statusCall())),
    );
    mantenerSesion(computed(() => this.statusCall() === 'connected'));
    nombrarEnCabecera(this.infoVideoconsulta);
    alSalir(() => this.externalExit());
    inject(DestroyRef).onDestroy(() => {
      void this.dejarReunion('exit');
      this.consulta.terminar();
    });
    this.checkPermissions();
  }

  /** True when the patient sees the professional, or when the professional is in the meeting that the patient is about to join. */
  conProfesional = () => this.statusCall() === 'connected' || this.quienes.profesional === EstadoMiembro.inMeeting;

  /** Starts again from the step that failed, or joins a meeting again that the patient had left. */
  entrarVideoconsulta(reintento = false): void {
    const pasos: Partial<Record<EstadoLlamada, () => void>> = {
      retryPermissions: () => this.checkPermissions(),
      retryInfo: () => this.getInfoVideoconsulta(),
      retryRegister: () => this.getInfoVideoconsulta(),
      retryJoin: () => this.getInfoVideoconsulta(),
      exit: () => this.registraUsuario(),
      disconnected: () => this.entrarSalaVideoconsulta(),
      closed: () => this.entrarSalaVideoconsulta(),
    };
    const paso = pasos[this.statusCall()];
    // In any other state, an earlier press is still being processed.
    if (!paso) return;
    if (reintento) this.notificar(this.qxVideoService.notificarReintento(this.datosAcceso()));
    this.intento.terminar();
    this.statusCall.set('connecting');
    paso();
  }

  /** "Iniciar": the patient has seen their own picture, and now joins. */
  iniciar(): void {
    if (this.statusCall() !== 'preready') return;
    this.medios.cerrarPrevia();
    this.statusCall.set('ready');
    // A phone that was locked upright may first turn.
    this.intento.luego(1_000, () => {
      this.paso(this.webexService.joinMeeting(this.infoVideoconsulta()?.pin ?? ''), FALLOS.reunion);
      this.intento.luego(ESPERA_UNION, () => this.statusCall() === 'ready' && this.dejarReunion('retryJoin'));
    });
  }

  async salirVideoconsulta(): Promise<void> {
    // The call may end while the patient thinks about the question. The question then closes.
    this.intento.add(() => this.avisos.cerrar());
    if (!(await this.avisos.confirmarSalir())) return;
    await this.dejarReunion('disconnecting');
    this.consulta.luego(1_500, () => this.statusCall() === 'disconnecting' && this.statusCall.set('exit'));
  }

  // The steps of the way in.

  private checkPermissions(): void {
    const permisos = defer(() => this.qxVideoTestService.checkPermissions(false));
    this.paso(permisos, FALLOS.permisos, () => {
      if (/firefox/i.test(navigator.userAgent)) this.avisos.showError('error.firefox');
      this.getInfoVideoconsulta();
    });
  }

  /**
   * Reads the data, with a new token: after a failed attempt, the old token may have expired. If the session or the call has
   * ended meanwhile, the patient must not lose the consultation, so the old token is tried once more.
   */
  private getInfoVideoconsulta(): void {
    const info = this.infoVideoconsulta();
    const anterior = !this.conLoAnterior && info?.idVideoconsulta && info.estado === EstadoVideoconsulta.activo ? info : null;
    const peticion = this.qxVideoService.getInfoVideoconsulta(this.datosAcceso()).pipe(
      map((nueva) => (nueva?.estado === EstadoVideoconsulta.tokenCaducado && anterior) || nueva),
      catchError((error) => (anterior && this.acceso.haCaducado(error) ? of(anterior) : throwError(() => error))),
      tap((valida) => (this.conLoAnterior = valida === anterior)),
    );
    const fallo = (error: unknown) => (this.acceso.haCaducado(error) ? FALLOS.sesion(error) : FALLOS.datos(error));
    this.paso(peticion, fallo, (info) => {
      this.webexService.olvidarRegistro();
      this.infoVideoconsulta.set(info);
      if (!info?.idVideoconsulta) return this.fallar(FALLOS.sinIdentificador());
      if (info.estado !== EstadoVideoconsulta.activo) return void this.salidas.showInfoVideoconsultaError(info.estado);
      this.registraUsuario();
    });
  }

  private registraUsuario(): void {
    const { accessToken, guestToken, datosPaciente } = this.infoVideoconsulta() ?? {};
    const kelnu = datosPaciente?.kelnu ?? undefined;
    const invitado = () => (guestToken ? this.webexService.registerGuestToken(guestToken, kelnu) : throwError(() => 'error:info'));
    const registro = (accessToken ? of(accessToken) : invitado()).pipe(
      switchMap((token) => this.webexService.registerAccessToken(token ?? '', kelnu)),
    );
    this.paso(registro, FALLOS.registro, () => this.entrarSalaVideoconsulta());
  }

  private entrarSalaVideoconsulta(): void {
    const { idVideoconsulta, pin } = this.infoVideoconsulta() ?? {};
    this.statusCall.set('preready');
    this.conexionOk = false;
    this.quienes = {};
    this.paso(this.webexService.create(idVideoconsulta ?? '', pin ?? ''), FALLOS.reunion, () => {
      this.bindMeetingEvents();
      this.setPreview();
    });
  }

  private setPreview(): void {
    if (!navigator.mediaDevices) return this.fallar(FALLOS.sinDispositivos());
    this.paso(this.medios.abrirPrevia(), FALLOS.camara, () => this.intento.luego(PRIMERAS_IMAGENES, () => this.medios.previewVideo.set(true)));
  }

  // During the meeting.

  private bindMeetingEvents(): void {
    this.intento.add(
      this.webexService.bindMeetingEvents().subscribe({
        next: (evento) => this.gestionaEventos(evento),
        error: (error) => this.fallar(FALLOS.reunion(error)),
      }),
    );
  }

  private gestionaEventos(evento: EventoReunion): void {
    if (evento.type === 'members:update') return this.actualizarMiembros(evento.data.full);
    if (evento.type === 'media:stopped') return this.medios.recibir(evento.subType);
    // Ignores a camera that was still connecting when the professional left: the patient is waiting again.
    if (evento.type !== 'media:ready' || this.statusCall() === 'waiting') return;
    this.statusCall.set('connected');
    this.setConexionOk();
    this.waitForProfesional();
    this.medios.recibir(evento.subType, evento.data.stream);
    if (evento.subType === 'remoteVideo') this.encuentro.luego(PRIMERAS_IMAGENES, () => this.medios.connectedWithVideo.set(true));
  }

  private actualizarMiembros(miembros: Miembros): void {
    // A patient who still sees only their own picture has not joined.
    if (this.statusCall() === 'preready') return;
    const antes = this.quienes;
    this.quienes = presentes(miembros, antes);
    const cambio = siguiente(this.statusCall(), antes, this.quienes);
    // A consultation counts as ended only if it had begun. A professional who leaves before both have seen each other is usually
    // just reloading their page.
    const estado = cambio === 'closed' && !this.medios.connectedWithVideo() ? 'waiting' : cambio;
    if (estado) this.conLoAnterior = false;
    if (estado === 'connected') this.encontrarse();
    else if (estado === 'waiting') this.esperar();
    // The professional was lost while the camera was connecting. The patient can try again, or tell the professional.
    else if (estado && this.medios.preparando()) this.fallar(FALLOS.sinProfesional());
    else if (estado) void this.dejarReunion(estado);
    if (estado === 'closed') this.showPostVideoconsulta();
  }

  /** Waits for the professional to come, or to let the patient in. This may also happen during a call. */
  private esperar(): void {
    this.encuentro.terminar();
    if (this.statusCall() === 'connected') this.medios.volverAEsperar();
    this.statusCall.set('waiting');
    if (this.quienes.paciente === EstadoMiembro.inLobby) this.setConexionOk();
  }

  /** Patient and professional are both there, and exchange picture and sound. */
  private encontrarse(): void {
    // Closes messages and questions from the waiting time, so that they do not cover the professional.
    this.avisos.cerrar();
    this.statusCall.set('connected');
    this.encuentro.luego(1_000, () => this.ayudaPantalla.set(true));
    this.encuentro.luego(5_000, () => this.ayudaPantalla.set(false));
    this.encuentro.add(() => this.ayudaPantalla.set(false));
    // The time for the professional's picture starts only when the patient's picture has been sent.
    this.encuentro.add(this.paso(this.medios.prepareMedia(), FALLOS.reunion, () => this.waitForProfesional()));
    if (this.acceso.origen === OrigenVideoconsulta.sala && !this.infoVideoconsulta()?.datosProfesional) this.getInfoProfesional();
  }

  private getInfoProfesional(): void {
    this.consulta.add(
      this.qxVideoService.getInfoProfesional(this.datosAcceso()).subscribe({
        next: (datosProfesional) => this.infoVideoconsulta.update((info) => info && { ...info, datosProfesional }),
        error: console.warn,
      }),
    );
  }

  private waitForProfesional(): void {
    this.esperaProfesional?.unsubscribe();
    this.esperaProfesional = this.encuentro.luego(ESPERA_PROFESIONAL, () => this.medios.connectedWithVideo() || this.fallar(FALLOS.sinImagen()));
  }

  /** Reports the connection once each time the patient joins. */
  private setConexionOk(): void {
    if (!this.conexionOk) this.notificar(this.qxVideoService.notificarConexionOk(this.datosAcceso()));
    this.conexionOk = true;
  }

  /** If the session has ended, the health service accepts no survey. */
  private showPostVideoconsulta(): void {
    this.intento.add(
      this.qxVideoService
        .getEstadoFinVideoconsulta(this.datosAcceso())
        .pipe(catchError((error) => of({ mostrarEncuesta: !this.acceso.haCaducado(error) })))
        .subscribe(({ mostrarEncuesta }) => void this.avisos.showConsultaFinalizada(mostrarEncuesta === true)),
    );
  }

  // The way out.

  /** Switches off camera and microphone. After that, nothing from this attempt can change the state of the room. */
  private async dejarReunion(estado: EstadoLlamada): Promise<void> {
    this.encuentro.terminar();
    this.intento.terminar();
    this.medios.limpiar();
    this.statusCall.set(estado);
    const fuera = this.webexService.leaveMeeting().catch(() => undefined);
    await Promise.race([fuera, new Promise((resolve) => setTimeout(resolve, ESPERA_SALIDA))]);
  }

  /** A patient who has signed out leaves the room without a question. Another call may have started before the meeting is left. */
  private externalExit(): void {
    void this.dejarReunion('disconnecting').then(() => this.statusCall() === 'disconnecting' && this.statusCall.set('exit'));
  }

  private fallar({ estado, errorCode, stackTrace, aviso, rechazo }: Fallo): void {
    this.error.set({ errorCode, stackTrace: withoutSecrets(stackTrace) });
    void this.dejarReunion(estado);
    if (aviso === 'error:session') void this.salidas.showSesionCaducada();
    else if (rechazo) void this.avisos.showRechazo(rechazo, aviso);
    else if (aviso !== null) this.avisos.showError(aviso);
  }

  /**
   * Runs a step of the attempt. Its result is ignored once the attempt has ended. If a step ends without a result, another
   * dialog has told the patient why.
   */
  private paso<T>(trabajo: Observable<T>, fallo: (error: unknown) => Fallo, seguir?: (valor: T) => void): Subscription {
    const paso = trabajo.pipe(first()).subscribe({
      next: seguir,
      error: (error) => this.fallar(error instanceof EmptyError ? { ...fallo('Sin respuesta'), aviso: null } : fallo(error)),
    });
    this.intento.add(paso);
    return paso;
  }

  /** Informs the professional. Nothing in the room depends on it. */
  private notificar(aviso: Observable<unknown>): void {
    this.consulta.add(aviso.subscribe({ error: () => undefined }));
  }
}
