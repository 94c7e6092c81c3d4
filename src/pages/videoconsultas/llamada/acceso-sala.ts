import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import type { Params } from '@angular/router';
import { catchError, concatMap, EMPTY, type Subscription } from 'rxjs';
import { OrigenVideoconsulta, VideoConsultaInputDto } from '@core/api/videoconsulta/videoconsulta.records';
import { VideoconsultaService } from '@core/api/videoconsulta/videoconsulta.service';
import { VideoconsultaTokenService } from '@shared/videoconsulta/videoconsulta-token.service';

const { sala, llamada, aviso } = OrigenVideoconsulta;

/** How the patient has come to the room, which every request about the consultation says. A call's token is kept alive. */
@Injectable()
export class AccesoSala {
  private readonly qxVideoService = inject(VideoconsultaService);
  private readonly qxVideoJWT = inject(VideoconsultaTokenService);

  private readonly datos = signal(new VideoConsultaInputDto(llamada));
  readonly videoConsultaInputDto = this.datos.asReadonly();
  readonly origen = () => this.datos().origen;

  private renovacion?: Subscription;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.stopRefresh());
  }

  /** From an appointment, by a call or by a notice, as the address says. */
  buildRequestInputDto({
    origen,
    idCitaOrigen,
    idProductoOrigen,
    fechaInicio,
    authToken,
    guidPacienteQXVideo,
    guidProfesionalQXVideo,
  }: Params): void {
    const valores = {
      [sala]: [idCitaOrigen, idProductoOrigen, fechaInicio],
      [llamada]: [authToken],
      [aviso]: [guidPacienteQXVideo, guidProfesionalQXVideo],
    };
    const entrada: OrigenVideoconsulta = Number(origen) in valores ? Number(origen) : origen ? aviso : llamada;
    this.guardar(new VideoConsultaInputDto(entrada, ...valores[entrada]));
    this.stopRefresh();
    if (entrada === llamada && authToken) this.manageRefresh(authToken);
  }

  /** The token is exchanged before it ends. If that fails, the old one is tried again. */
  private manageRefresh(token: string): void {
    this.qxVideoJWT.startupTokenRefresh(token);
    this.renovacion = this.qxVideoJWT.QXVideoJWTRefresh$.pipe(
      concatMap((actual) => this.qxVideoService.refreshJwtEfectollamada(actual).pipe(catchError(() => EMPTY))),
    ).subscribe((nuevo) => {
      if (!nuevo) return;
      this.qxVideoJWT.saveToken(nuevo);
      this.guardar(new VideoConsultaInputDto(llamada, nuevo));
    });
  }

  private stopRefresh(): void {
    this.renovacion?.unsubscribe();
    this.qxVideoJWT.stopRefreshToken();
  }

  /** The client keeps it for the survey. */
  private guardar(datos: VideoConsultaInputDto): void {
    this.datos.set(datos);
    this.qxVideoService.setVideoConsultaInputDto(datos);
  }
}
