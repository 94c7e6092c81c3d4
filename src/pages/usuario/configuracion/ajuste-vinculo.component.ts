/*
 * Links or unlinks the phone's sensor as a way to sign in. The setting stays hidden until the
 * service reports a sensor, whose kind also selects the texts. Linking needs the confirmed
 * password, and unlinking needs a yes. Both report whether the change was made, and the switch
 * goes back if it was not.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import type { Sensor } from '@core/device/touch-face-id.service';
import { VinculoService } from '@core/device/vinculo.service';
import { ventanas } from '@core/dialogs/ventanas';
import { TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { envio } from '@shared/peticiones/envio';
import { InterruptorComponent } from '@shared/formularios/interruptor.component';
import { confirmarPassword } from '../confirmar-password';

/**
 * The keys must match the values of Sensor, because the sensor's kind is used directly as the
 * index.
 */
const TEXTOS = {
  touch: { titulo: t('Acceso con huella digital'), desvincular: t('Desvincular huella digital'), hecho: t('Se ha desactivado la huella digital') },
  face: { titulo: t('Acceso con Face Id'), desvincular: t('Desvincular Face Id'), hecho: t('Se ha desactivado el Face Id') },
};

/** The setting for signing in with a fingerprint or the face, on phones that support it. */
@Component({
  selector: 'ajuste-vinculo',
  template: `
    @if (textos(); as textos) {
      <div class="ajuste">
        <h3 class="ajuste__titulo">{{ textos.titulo | translate }}</h3>
        <app-interruptor [titulo]="textos.titulo | translate" [(valor)]="vinculado" (valorChange)="onVincular($event)" />
      </div>
    }
  `,
  imports: [InterruptorComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AjusteVinculoComponent {
  private readonly ventanas = ventanas();
  private readonly envio = envio();
  /**
   * Called in a field initialiser because it injects services, which works only while the
   * component is being created.
   */
  private readonly confirmarPassword = confirmarPassword();
  private readonly vinculoService = inject(VinculoService);

  private readonly sensor = signal<Sensor | null>(null);
  /**
   * Null while no sensor is known, which hides the switch. The second read needs the exclamation
   * mark because TypeScript does not carry the check from one signal call to the next.
   */
  protected readonly textos = computed(() => this.sensor() && TEXTOS[this.sensor()!]);
  /**
   * Read once at creation; later only the switch itself and onVincular change it.
   */
  protected readonly vinculado = signal(!!this.vinculoService.recordado()?.touchFaceId);

  constructor() {
    void this.vinculoService.sensor().then((sensor) => this.sensor.set(sensor));
  }

  /** The switch changes back if the change was not made. */
  protected async onVincular(vincular: boolean): Promise<void> {
    const hecho = vincular ? await this.vincular() : await this.desvincular();
    // The binding has already moved the switch, so the opposite of the wish is the earlier
    // position. Cancelling the password while turning on gives false, and the switch is set to
    // !true, which is off.
    if (!hecho) this.vinculado.set(!vincular);
  }

  private async vincular(): Promise<boolean> {
    const password = await this.confirmarPassword();
    // Undefined means that no password was confirmed, and then the service is not called.
    // Otherwise its own answer decides.
    return password !== undefined && this.vinculoService.vincular(password);
  }

  private async desvincular(): Promise<boolean> {
    // The texts exist here, because the switch that leads to this method is drawn only when they
    // do.
    const { desvincular, hecho } = this.textos()!;
    const pregunta = t('Si aceptas, se eliminarán los datos de tu huella y ya no podrás acceder con el sensor de huellas');
    // Only an explicit yes continues; closing the question in another way counts as no change.
    if ((await this.ventanas.preguntar(pregunta, { titulo: desvincular })) !== 'si') return false;
    try {
      await this.vinculoService.desvincular();
      // Neither notice is awaited, so the result reaches onVincular at once and the switch does
      // not wait for the message to close.
      void this.envio.avisar(hecho, { tipo: 'info' });
      return true;
    } catch {
      void this.envio.avisar(t('No se pudo guardar el cambio. Inténtalo más tarde.'));
      return false;
    }
  }
}
