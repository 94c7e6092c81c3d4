import { DestroyRef, effect, inject, Injectable, signal, untracked } from '@angular/core';
import { Router, type Params } from '@angular/router';
import { catchError, concatMap, defer, EMPTY, of, Subscription, switchMap, take, throwError, throwIfEmpty, timer, type Observable } from 'rxjs';
import { CitasModelService } from '@core/models/citas-model.service';
import {
  CodigoErrorVideoconsulta as Codigo,
  EstadoVideoconsulta,
  OrigenVideoconsulta,
  VideoConsultaInputDto,
  type ErrorVideoconsulta,
  type InfoVideoconsulta,
} from '@core/api/videoconsulta/videoconsulta.records';
import { VideoconsultaService } from '@core/api/videoconsulta/videoconsulta.service';
import { EnvService } from '@core/config/env.service';
import { ScreenPlugin } from '@core/plugins/screen.plugin';
import { ShellPlugin } from '@core/plugins/shell.plugin';
import { sinSecretos } from '@core/logging/logging.service';
import { AuthenticationService } from '@core/session/authentication.service';
import { GlobalService } from '@core/session/global.service';
import { IdleService } from '@core/session/idle.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { envio } from '@shared/peticiones/envio';
import { EstadoMiembro, type EventoReunion, type Miembros } from '@shared/videoconsulta/reunion';
import { VideoconsultaPermissionsService } from '@shared/videoconsulta/videoconsulta-permissions.service';
import { VideoconsultaTokenService } from '@shared/videoconsulta/videoconsulta-token.service';
import { WebexService } from '@shared/videoconsulta/webex.service';
import { AvisosSala } from '../avisos/avisos-sala';
import { EN_CURSO, presentes, siguiente, type EstadoLlamada, type Presentes } from './estados';
import { MediosSala } from './medios-sala';

/** The request was taken over by a dialog of its own: nothing more is to be said. */
const ATENDIDA = Symbol();
/** A camera's first pictures are black. */
const PRIMERAS_IMAGENES = 1_000;
const ESPERA_UNION = 20_000;
const ESPERA_PROFESIONAL = 10_000;
/** A meeting that does not answer is left all the same. */
const ESPERA_SALIDA = 10_000;

/**
 * The way into a consultation, through it and out of it: permissions, data, registration, meeting, the patient's own
 * picture, joining. `statusCall` says where the patient is; a step that fails leads to its own "retry…", and
 * `entrarVideoconsulta` goes on from there.
 *
 * All that runs for one attempt stands in `intento`, and ends with it: `dejar` is the only way out of a meeting.
 */
@Injectable()
export class SalaState {
  private readonly router = inject(Router);
  private readonly qxVideoService = inject(VideoconsultaService);
  private readonly webexService = inject(WebexService);
  private readonly qxVideoTestService = inject(VideoconsultaPermissionsService);
  private readonly qxVideoJWT = inject(VideoconsultaTokenService);
  private readonly citasModelService = inject(CitasModelService);
  private readonly envService = inject(EnvService);
  private readonly globalService = inject(GlobalService);
  private readonly authService = inject(AuthenticationService);
  private readonly envio = envio();
  private readonly avisos = inject(AvisosSala);
  private readonly medios = inject(MediosSala);

  readonly statusCall = signal<EstadoLlamada>('preparing');
  readonly origen = signal<OrigenVideoconsulta>(OrigenVideoconsulta.llamada);
  readonly infoVideoconsulta = signal<InfoVideoconsulta | null>(null);
  /** The help on the full screen shows by itself once the two have met. */
  readonly ayudaPantalla = signal(false);

  private acceso = new VideoConsultaInputDto(OrigenVideoconsulta.llamada);
  private error: ErrorVideoconsulta = { errorCode: Codigo.generic, stackTrace: 'Error sin categorizar' };
  private quienes: Presentes = {};
  private conexionOk = false;
  /** Whose names the frame showed before the call. */
  private antes: { kelnu?: string | null; nombre?: string | null; apellido1?: string | null; apellido2?: string | null } | null = null;

  private sala = new Subscription();
  private intento = new Subscription();
  private esperaProfesional?: Subscription;

  constructor() {
    const idle = inject(IdleService);
    // Nobody touches the screen while they talk.
    effect((onCleanup) => {
      if (!EN_CURSO.includes(this.statusCall())) return;
      const presencia = setInterval(idle.touch, 30_000);
      onCleanup(() => clearInterval(presencia));
    });
    let dentro = false;
    effect(() => {
      const antes = dentro;
      dentro = this.authService.isLogged();
      if (antes && !dentro) untracked(() => this.externalExit());
    });
    inject(DestroyRef).onDestroy(() => {
      this.cerrar();
      this.globalService.cambiar({ videollamada: false });
    });
  }

  /** From an appointment, by a call or by a notice, as the address says. */
  abrir({ origen, idCitaOrigen, idProductoOrigen, fechaInicio, authToken, guidPacienteQXVideo, guidProfesionalQXVideo }: Params): void {
    this.cerrar();
    const { sala, llamada, aviso } = OrigenVideoconsulta;
    const valores = {
      [sala]: [idCitaOrigen, idProductoOrigen, fechaInicio],
      [llamada]: [authToken],
      [aviso]: [guidPacienteQXVideo, guidProfesionalQXVideo],
    };
    const entrada: OrigenVideoconsulta = Number(origen) in valores ? Number(origen) : origen ? aviso : llamada;
    this.origen.set(entrada);
    this.setAcceso(new VideoConsultaInputDto(entrada, ...valores[entrada]));
    if (this.acceso.authToken) this.manageRefresh(this.acceso.authToken);
    this.statusCall.set('preparing');
    this.checkPermissions();
  }

  /** Again from the step that failed, or once more into a meeting that was left. */
  entrarVideoconsulta(reintento = false): void {
    const pasos: Partial<Record<EstadoLlamada, () => void>> = {
      retryPermissions: () => this.checkPermissions(),
      retryInfo: () => this.getInfoVideoconsulta(),
      retryRegister: () => this.registraUsuario(),
      exit: () => this.registraUsuario(),
      retryJoin: () => this.entrarSalaVideoconsulta(),
      disconnected: () => this.entrarSalaVideoconsulta(),
      closed: () => this.entrarSalaVideoconsulta(),
    };
    const paso = pasos[this.statusCall()];
    // In any other state an earlier press is on its way in.
    if (!paso) return;
    if (reintento) this.sala.add(this.qxVideoService.notificarReintento(this.acceso).subscribe({ error: () => undefined }));
    this.statusCall.set('connecting');
    paso();
  }

  /** "Iniciar": the patient has seen themselves, and joins. */
  iniciar(): void {
    if (this.statusCall() !== 'preready') return;
    this.medios.cerrarPrevia();
    this.statusCall.set('ready');
    // A phone that was held upright may turn first.
    this.luego(1_000, () => {
      this.paso(this.webexService.joinMeeting(this.infoVideoconsulta()?.pin ?? ''), () => undefined, 'retryJoin', Codigo.retryJoin);
      this.luego(ESPERA_UNION, () => this.statusCall() === 'ready' && this.dejar('retryJoin'));
    });
  }

  async salirVideoconsulta(): Promise<void> {
    this.medios.fullScreen.set(false);
    // The call may end while the patient thinks: the question goes with it.
    this.intento.add(() => this.avisos.cerrar());
    if (!(await this.avisos.confirmarSalir())) return;
    await this.dejar('disconnecting');
    this.sala.add(timer(1_500).subscribe(() => this.statusCall() === 'disconnecting' && this.statusCall.set('exit')));
  }

  async volverListadoCitas(): Promise<void> {
    if (await this.avisos.confirmarVolver()) this.irACitas();
  }

  async salirVLM(): Promise<void> {
    if (await this.avisos.confirmarCerrar()) this.salir();
  }

  async modalNotificarErrorVideoConsulta(): Promise<void> {
    if (!(await this.avisos.confirmarNotificar())) return;
    const enviada = await this.envio.enviar(this.qxVideoService.notificarErrorVideoconsulta(this.acceso, this.error), {
      titulo: t('Notificar problema'),
      progreso: t('Notificando...'),
      fallo: t('No se pudo enviar la notificación al profesional.'),
    });
    if (!enviada) return;
    const leido = await this.envio.avisar(t('Notificación de error en la videoconsulta enviada al profesional.'), { tipo: 'info' });
    if (leido && this.envService.isPhoneApp() && this.origen() === OrigenVideoconsulta.llamada) this.salir();
  }

  // The way in, step by step.

  private checkPermissions(): void {
    const permisos = defer(() => this.qxVideoTestService.checkPermissions(false)).pipe(
      catchError((motivo) => throwError(() => (motivo === 'silent' ? ATENDIDA : `Error Permisos: ${motivo}`))),
    );
    const seguir = () => {
      if (/firefox/i.test(navigator.userAgent)) this.avisos.showError('error.firefox');
      this.getInfoVideoconsulta();
    };
    this.paso(permisos, seguir, 'retryPermissions', Codigo.retryInfo, 'error:permissions');
  }

  private getInfoVideoconsulta(): void {
    const datos = this.qxVideoService.getInfoVideoconsulta(this.acceso).pipe(
      switchMap((info) => {
        this.infoVideoconsulta.set(info);
        return info.idVideoconsulta ? of(info) : throwError(() => 'Error getInfoVideoconsulta: No se ha recibido un idVideoconsulta');
      }),
    );
    const seguir = ({ estado, datosPaciente }: InfoVideoconsulta) => {
      if (estado !== EstadoVideoconsulta.activo) return void this.despedir(estado);
      if (datosPaciente) this.setUser(datosPaciente);
      this.registraUsuario();
    };
    this.paso(datos, seguir, 'retryInfo', Codigo.retryInfo, 'error:info');
  }

  /** Not to be joined: the patient reads why, and goes where they can do something about it. */
  private async despedir(estado: InfoVideoconsulta['estado']): Promise<void> {
    if (!(await this.avisos.showInfoVideoconsultaError(estado))) return;
    if (estado === EstadoVideoconsulta.cambioModalidad) this.citasModelService.deleteCitas();
    if (estado === EstadoVideoconsulta.cambioModalidad || estado === EstadoVideoconsulta.expirado) this.irACitas();
    else this.salir();
  }

  private registraUsuario(): void {
    const { accessToken, guestToken, datosPaciente } = this.infoVideoconsulta() ?? {};
    const kelnu = datosPaciente?.kelnu ?? undefined;
    const invitado = () =>
      guestToken
        ? this.webexService
            .registerGuestToken(guestToken, kelnu)
            .pipe(switchMap((token) => this.webexService.registerAccessToken(token ?? '', kelnu)))
        : throwError(() => 'error:info');
    const registro = accessToken ? this.webexService.registerAccessToken(accessToken, kelnu) : invitado();
    this.paso(registro, () => this.entrarSalaVideoconsulta(), 'retryRegister', Codigo.retryRegister);
  }

  private entrarSalaVideoconsulta(): void {
    const { idVideoconsulta, pin } = this.infoVideoconsulta() ?? {};
    this.statusCall.set('preready');
    this.conexionOk = false;
    this.quienes = {};
    const seguir = () => {
      this.bindMeetingEvents();
      this.setPreview();
    };
    this.paso(this.webexService.create(idVideoconsulta ?? '', pin ?? ''), seguir, 'retryJoin', Codigo.retryJoin);
  }

  private setPreview(): void {
    this.medios.activeAudio.set(true);
    this.medios.activeVideo.set(true);
    if (this.envService.isPhoneApp()) ScreenPlugin.lockPortrait();
    const seguir = () => this.luego(PRIMERAS_IMAGENES, () => this.medios.previewVideo.set(true));
    this.paso(this.medios.abrirPrevia(), seguir, 'retryPermissions', Codigo.retryMedia, 'error:streams');
  }

  // In the meeting.

  private bindMeetingEvents(): void {
    this.intento.add(
      this.webexService.bindMeetingEvents().subscribe({
        next: (evento) => this.gestionaEventos(evento),
        error: (error) => this.fallar('retryJoin', Codigo.retryJoin, error),
      }),
    );
  }

  private gestionaEventos(evento: EventoReunion): void {
    if (evento.type === 'members:update') return this.actualizarMiembros(evento.data.full);
    if (evento.type === 'media:stopped') return this.medios.recibir(evento.subType);
    if (this.quienes.paciente === EstadoMiembro.inLobby) return;
    this.statusCall.set('connected');
    this.setConexionOk();
    this.waitForProfesional();
    this.medios.recibir(evento.subType, evento.data.stream);
    if (evento.subType === 'remoteVideo') this.luego(PRIMERAS_IMAGENES, () => this.medios.connectedWithVideo.set(true));
  }

  private actualizarMiembros(miembros: Miembros): void {
    // Whoever still looks at themselves has not joined.
    if (this.statusCall() === 'preready') return;
    const antes = this.quienes;
    this.quienes = presentes(miembros, antes);
    const estado = siguiente(this.statusCall(), antes, this.quienes);
    if (estado === 'connected') return this.encontrarse();
    if (estado === 'waiting') {
      this.statusCall.set(estado);
      this.medios.fullScreen.set(false);
      if (this.quienes.paciente === EstadoMiembro.inLobby) this.setConexionOk();
    } else if (estado) {
      void this.dejar(estado);
      if (estado === 'closed') this.showPostVideoconsulta();
    }
  }

  /** Both are there: picture and sound are exchanged. */
  private encontrarse(): void {
    this.statusCall.set('connected');
    this.waitForProfesional();
    this.luego(1_000, () => this.ayudaPantalla.set(true));
    this.luego(5_000, () => this.ayudaPantalla.set(false));
    // A phone opens one camera at a time.
    this.medios.mostrarPropia(null);
    const medios = defer(() => this.webexService.checkIfFrontCamera()).pipe(
      switchMap((hayOtra) => {
        this.medios.frontCamera.set(hayOtra);
        return this.webexService.prepareMedia({ audio: true, video: true });
      }),
    );
    this.paso(medios, () => this.medios.turnToFrontCamera(), 'retryJoin', Codigo.retryJoin);
    if (this.origen() === OrigenVideoconsulta.sala && !this.infoVideoconsulta()?.datosProfesional) this.getInfoProfesional();
  }

  private getInfoProfesional(): void {
    this.sala.add(
      this.qxVideoService.getInfoProfesional(this.acceso).subscribe({
        next: (datosProfesional) => this.infoVideoconsulta.update((info) => info && { ...info, datosProfesional }),
        error: console.warn,
      }),
    );
  }

  private waitForProfesional(): void {
    this.esperaProfesional?.unsubscribe();
    this.esperaProfesional = this.luego(ESPERA_PROFESIONAL, () => {
      if (this.medios.connectedWithVideo()) return;
      this.error = {
        errorCode: Codigo.webexFail,
        stackTrace: 'Error Join: Conexión no establecida por timeout y statusSelf inesperado',
      };
      void this.dejar('disconnected');
    });
  }

  /** Once for each time that the patient gets in. */
  private setConexionOk(): void {
    if (this.conexionOk) return;
    this.conexionOk = true;
    this.sala.add(this.qxVideoService.notificarConexionOk(this.acceso).subscribe({ error: () => undefined }));
  }

  private showPostVideoconsulta(): void {
    this.sala.add(
      this.qxVideoService
        .getEstadoFinVideoconsulta(this.acceso)
        .pipe(catchError(() => of({ mostrarEncuesta: true })))
        .subscribe(({ mostrarEncuesta }) => void this.avisos.showConsultaFinalizada(mostrarEncuesta === true)),
    );
  }

  // The way out.

  /** Camera and microphone go off, and nothing of this attempt can move the room any more. */
  private async dejar(estado: EstadoLlamada): Promise<void> {
    this.intento.unsubscribe();
    this.intento = new Subscription();
    this.ayudaPantalla.set(false);
    this.medios.limpiar();
    this.statusCall.set(estado);
    const fuera = this.webexService.leaveMeeting().catch(() => undefined);
    await Promise.race([fuera, new Promise((resolve) => setTimeout(resolve, ESPERA_SALIDA))]);
  }

  /** The session ends. The patient's record may be forgotten now, and nothing holds them in the room. */
  private externalExit(): void {
    this.globalService.cambiar({ videollamada: false });
    void this.dejar('disconnecting').then(() => this.statusCall.set('exit'));
  }

  /** Ends all that belongs to one consultation. */
  private cerrar(): void {
    void this.dejar('exit');
    this.sala.unsubscribe();
    this.sala = new Subscription();
    this.qxVideoJWT.stopRefreshToken();
    if (this.antes && this.antes.kelnu === this.globalService.globalData().kelnu) this.globalService.cambiar(this.antes as object);
    this.antes = null;
  }

  /** A call has opened the phone's app, and Android closes it again; everywhere else there is a page to go to. */
  private salir(): void {
    if (this.envService.isPhoneAppAndroid() && this.origen() === OrigenVideoconsulta.llamada) ShellPlugin.exit();
    else this.irACitas();
  }

  /** Who came by a call may not be signed in. */
  private irACitas(): void {
    void this.router.navigate([this.authService.isLogged() ? 'citas' : 'login']);
  }

  /** The frame names whom the consultation is for. */
  private setUser({ nombre, apellidos }: NonNullable<InfoVideoconsulta['datosPaciente']>): void {
    const { kelnu, nombre: anterior, apellido1, apellido2 } = this.globalService.globalData();
    this.antes ??= { kelnu, nombre: anterior, apellido1, apellido2 };
    this.globalService.cambiar({ nombre: nombre ?? '', apellido1: apellidos ?? '', apellido2: '' });
  }

  private setAcceso(acceso: VideoConsultaInputDto): void {
    this.acceso = acceso;
    this.qxVideoService.setVideoConsultaInputDto(acceso);
  }

  /** A call's token is exchanged before it ends. If that fails, the old one is tried again. */
  private manageRefresh(token: string): void {
    this.qxVideoJWT.startupTokenRefresh(token);
    const nuevos = this.qxVideoJWT.QXVideoJWTRefresh$.pipe(
      concatMap((actual) => this.qxVideoService.refreshJwtEfectollamada(actual).pipe(catchError(() => EMPTY))),
    );
    this.sala.add(
      nuevos.subscribe((nuevo) => {
        if (!nuevo) return;
        this.qxVideoJWT.saveToken(nuevo);
        this.setAcceso(new VideoConsultaInputDto(OrigenVideoconsulta.llamada, nuevo));
      }),
    );
  }

  /** A step of the way in. What it brings after its attempt has ended reaches nobody. */
  private paso<T>(trabajo: Observable<T>, seguir: (valor: T) => void, estado: EstadoLlamada, codigo: Codigo, tipo?: string): void {
    this.intento.add(
      trabajo
        .pipe(
          throwIfEmpty(() => ATENDIDA),
          take(1),
        )
        .subscribe({ next: seguir, error: (error) => this.fallar(estado, codigo, error, tipo) }),
    );
  }

  /** @param tipo what the patient reads, where the failure itself does not say it */
  private fallar(estado: EstadoLlamada, errorCode: Codigo, error: unknown, tipo = error): void {
    this.error = { errorCode, stackTrace: sinSecretos(describir(error)) };
    void this.dejar(estado);
    if (error !== ATENDIDA) this.avisos.showError(tipo);
  }

  private luego(milisegundos: number, hacer: () => unknown): Subscription {
    const espera = timer(milisegundos).subscribe(hacer);
    this.intento.add(espera);
    return espera;
  }
}

/** Errors of the camera keep their name and message to themselves when written as JSON. */
function describir(error: unknown): string {
  if (error === ATENDIDA) return 'Atendido por otro aviso';
  const { name, message } = error instanceof Error || error instanceof DOMException ? error : {};
  return typeof error === 'string' && error.startsWith('Error ') ? error : JSON.stringify(message === undefined ? error : { name, message });
}
