import { computed, inject, Injectable, signal } from '@angular/core';
import { catchError, map, of, switchMap, tap, type Observable } from 'rxjs';
import { ResultadoCambioPassword } from '@core/api/paciente/paciente.records';
import { PacienteService } from '@core/api/paciente/paciente.service';
import { checkIfDone } from '@core/session/check-if-done';
import { translationMarker as t } from '@core/texts/translation-marker';
import { faltaRepetida, faltasContrasena } from '@shared/formularios/contrasena';

export const ERROR_CONTRASENA = t('No se ha podido guardar la contraseña. Inténtalo más tarde.');

/** The texts around the last step, for wizards that end with a new password. */
export const TEXTOS_CONTRASENA = {
  tituloFinal: t('Contraseña'),
  introduccionFinal: [t('La contraseña debe tener un mínimo de 8 caracteres y combinar mayúsculas, minúsculas, números y caracteres especiales.')],
  accionFinal: t('Guardar'),
  icono: 'icon-upload',
  iconoFinal: 'icon-upload',
} as const;

/** The new password, typed twice. It is kept after its step, so a patient who must start again finds it there. */
@Injectable()
export class ContrasenaState {
  private readonly pacienteService = inject(PacienteService);
  private readonly checkIfDone = checkIfDone();
  /** A password that was sent without an answer: the service may have accepted it since. */
  private dudosa = '';

  readonly passNueva = signal('');
  readonly passRepite = signal('');

  readonly erroresPass = computed(() => faltasContrasena(this.passNueva(), t('La longitud tiene que ser mayor o igual que 8 caracteres')));
  readonly errorRepite = computed(() => (this.passNueva() ? faltaRepetida(this.passRepite(), this.passNueva()) : null));
  readonly errores = () => [...this.erroresPass(), this.errorRepite()];

  /**
   * The result of setting the password on screen. An earlier attempt may have set this password already. The service then
   * refuses it, but the result still counts as done.
   */
  resultado(kelnu: string, cambio: Observable<ResultadoCambioPassword>): Observable<ResultadoCambioPassword> {
    const { Ok } = ResultadoCambioPassword;
    const password = this.passNueva();
    const siEsSuya = () => this.pacienteService.verify(kelnu, password).pipe(map((): ResultadoCambioPassword => Ok));
    const dudosa = password === this.dudosa;
    return cambio.pipe(
      this.checkIfDone(siEsSuya),
      switchMap((resultado) => (resultado !== Ok && dudosa ? siEsSuya().pipe(catchError(() => of(resultado))) : of(resultado))),
      tap({ error: () => (this.dudosa = password) }),
    );
  }
}
