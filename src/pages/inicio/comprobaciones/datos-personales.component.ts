/*
 * A form with a telephone, an e-mail address and a consent box, which hands its values to whoever
 * opened it and then closes its window. The inputs give the starting values, and the patient edits
 * copies of them. Submitting marks the form as sent, which lets the errors show. Only when both
 * values are valid and the box is ticked does the `enviar` callback run; otherwise the focus moves
 * to the first fault.
 */
import { afterNextRender, ChangeDetectionStrategy, Component, computed, inject, Injector, input, linkedSignal, signal } from '@angular/core';
import { ModalDialogComponent } from '@core/dialogs/modal-dialog.component';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { CampoComponent } from '@shared/formularios/campo.component';
import { esCorreo, esTelefono } from '@shared/formularios/validadores';

export interface DatosContacto {
  telefono: string;
  email: string;
}

/** How the health service reaches the patient: to be confirmed or put right. There is no way round it. */
@Component({
  selector: 'inicio-datos-personales',
  templateUrl: './datos-personales.component.html',
  imports: [CampoComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DatosPersonalesComponent {
  readonly telefono = input.required<string>();
  readonly email = input.required<string>();
  readonly enviar = input.required<(datos: DatosContacto) => void>();
  private readonly ventana = inject(ModalDialogComponent);
  private readonly injector = inject(Injector);

  /**
   * Typing changes this copy and not the input. If the input gets a new value, the copy starts
   * again from it.
   */
  protected readonly formTelefono = linkedSignal(() => this.telefono());
  protected readonly formCorreo = linkedSignal(() => this.email());
  protected readonly checkAutorizo = signal(false);
  protected readonly enviado = signal(false);

  private readonly telefonoValido = computed(() => esTelefono(this.formTelefono()));
  private readonly correoValido = computed(() => esCorreo(this.formCorreo()));
  protected readonly errorTelefono = computed(() => (this.enviado() && !this.telefonoValido() ? t('Debes indicar un teléfono válido') : null));
  /**
   * Unlike the telephone, a wrong address is reported while it is being typed. An empty one is
   * reported only after submitting.
   */
  protected readonly errorCorreo = computed(() =>
    (this.enviado() || this.formCorreo()) && !this.correoValido() ? t('El correo electrónico no es válido') : null,
  );

  protected guardarDatosPersonales(event: Event): void {
    event.preventDefault();
    this.enviado.set(true);
    if (!this.telefonoValido() || !this.correoValido() || !this.checkAutorizo()) return this.irAlFallo(event.target as HTMLFormElement);
    this.enviar()({ telefono: this.formTelefono(), email: this.formCorreo() });
    this.ventana.end();
  }

  /** On a phone the first fault may be out of sight. */
  private irAlFallo(formulario: HTMLFormElement): void {
    const mostrar = () => formulario.querySelector<HTMLElement>('.is-invalid')?.focus();
    // The wait lets the errors be drawn before the search for one. A submit handler runs outside
    // an injection context, so the injector must be passed.
    afterNextRender({ read: mostrar }, { injector: this.injector });
  }
}
