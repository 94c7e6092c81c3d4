import { computed, Injectable, signal } from '@angular/core';
import { translationMarker as t } from '@core/texts/translation-marker';
import { faltaRepetida, faltasContrasena } from '@shared/formularios/contrasena';

export const ERROR_CONTRASENA = t('No se ha podido guardar la contraseña. Inténtalo más tarde.');

/** What a wizard that ends with a new password says around that step. */
export const TEXTOS_CONTRASENA = {
  tituloFinal: t('Contraseña'),
  introduccionFinal: [t('La contraseña debe tener un mínimo de 8 caracteres y combinar mayúsculas, minúsculas, números y caracteres especiales.')],
  accionFinal: t('Guardar'),
  icono: 'icon-upload',
  iconoFinal: 'icon-upload',
} as const;

/** The new password, typed twice. It outlives its step: who must begin again finds it there. */
@Injectable()
export class ContrasenaState {
  readonly passNueva = signal('');
  readonly passRepite = signal('');

  readonly erroresPass = computed(() => faltasContrasena(this.passNueva(), t('La longitud tiene que ser mayor o igual que 8 caracteres')));
  readonly errorRepite = computed(() => (this.passNueva() ? faltaRepetida(this.passRepite(), this.passNueva()) : null));
  readonly errores = () => [...this.erroresPass(), this.errorRepite()];
}
