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

/** How the patient has come to the room. Every request about the consultation contains it. The token of a call is renewed here. */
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

  /** True when the error means that the session has ended. A call has its own token, so the session does not matter to it. */
  haCaducado = (error: unknown) => this.origen !== llamada && error instanceof HttpErrorResponse && error.status === AppConstants.status.unauthorized;

  /** Exchanges the token before it expires. After a failure, it tries again while the old token is valid. */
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
      // The client keeps the data for the survey on its own page.
      this.qxVideoService.setVideoConsultaInputDto(this.datos());
    });
  }
}

/** Reads the address: it tells whether the patient comes from an appointment, from a call or from a notice. */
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
