import { HttpErrorResponse } from '@angular/common/http';
import { DestroyRef, inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, type Params } from '@angular/router';
import { catchError, EMPTY, retry, switchMap, throwError, timer } from 'rxjs';
import { VideoConsultaInputDto } from '@core/api/videoconsulta/videoconsulta.records';
import { AppConstants, OrigenVideoconsulta } from '@core/config/app-constants';
import { VideoconsultaService } from '@core/api/videoconsulta/videoconsulta.service';
import { JwtHelper } from '@core/auth/jwt-helper';
import { VideoconsultaTokenService } from '@shared/videoconsulta/videoconsulta-token.service';

const { sala, llamada, aviso } = OrigenVideoconsulta;
const SIN_RED = 10_000;

/** How the patient has come to the room, which every request about the consultation says. A call's token is kept alive. */
@Injectable()
export class AccesoSala {
  private readonly qxVideoService = inject(VideoconsultaService);
  private readonly qxVideoJWT = inject(VideoconsultaTokenService);

  private readonly datos = signal(buildRequestInputDto(inject(ActivatedRoute).snapshot.params));
  readonly videoConsultaInputDto = this.datos.asReadonly();
  readonly origen = this.datos().origen;

  constructor() {
    const { authToken } = this.datos();
    if (this.origen === llamada && authToken) this.manageRefresh(authToken);
    this.qxVideoService.setVideoConsultaInputDto(this.datos());
  }

  /** The session with whose token the room asks is over. A call brings a token of its own. */
  haCaducado = (error: unknown) => this.origen !== llamada && error instanceof HttpErrorResponse && error.status === AppConstants.status.unauthorized;

  /** The token is exchanged before it ends. If that fails, it is tried again for as long as the old one is good. */
  private manageRefresh(token: string): void {
    this.qxVideoJWT.startupTokenRefresh(token);
    inject(DestroyRef).onDestroy(() => this.qxVideoJWT.stopRefreshToken());
    this.qxVideoJWT.QXVideoJWTRefresh$.pipe(
      switchMap((actual) =>
        this.qxVideoService.refreshJwtEfectollamada(actual).pipe(
          retry({ delay: (error) => (JwtHelper.isTokenExpired(actual) ? throwError(() => error) : timer(SIN_RED)) }),
          catchError(() => EMPTY),
        ),
      ),
      takeUntilDestroyed(),
    ).subscribe((nuevo) => {
      if (!nuevo) return;
      this.qxVideoJWT.saveToken(nuevo);
      this.datos.set(new VideoConsultaInputDto(llamada, nuevo));
      // The client keeps it for the survey's own page.
      this.qxVideoService.setVideoConsultaInputDto(this.datos());
    });
  }
}

/** From an appointment, by a call or by a notice, as the address says. */
function buildRequestInputDto(parametros: Params): VideoConsultaInputDto {
  const { origen, idCitaOrigen, idProductoOrigen, fechaInicio, authToken, guidPacienteQXVideo, guidProfesionalQXVideo } = parametros;
  const valores = {
    [sala]: [idCitaOrigen, idProductoOrigen, fechaInicio],
    [llamada]: [authToken],
    [aviso]: [guidPacienteQXVideo, guidProfesionalQXVideo],
  };
  const entrada: OrigenVideoconsulta = Number(origen) in valores ? Number(origen) : origen ? aviso : llamada;
  return new VideoConsultaInputDto(entrada, ...valores[entrada]);
}
