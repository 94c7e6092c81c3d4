/*
 * Connects the notices switch with the phone's permission and with the choice saved in the
 * session. A press moves the switch first; then the patient is asked, the change is sent, and the
 * switch is set to the saved choice again. The permission is checked at the start and whenever the
 * visibility of the document changes. While the phone blocks notices, a press only explains where
 * to allow them.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { PushNotificationsService } from '@core/device/push-notifications.service';
import { ventanas } from '@core/dialogs/ventanas';
import { GlobalService } from '@core/session/global.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { InterruptorComponent } from '@shared/formularios/interruptor.component';
import { envio } from '@shared/peticiones/envio';

/** Decides whether this phone shows the health service's notices. */
@Component({
  selector: 'ajuste-notificaciones',
  template: `
    <div class="ajuste">
      <h3 class="ajuste__titulo" translate>Notificaciones</h3>
      <app-interruptor
        [titulo]="'Notificaciones' | translate"
        [impedido]="impedidas() || envio.enCurso()"
        [(valor)]="activas"
        (valorChange)="onChangeNotif($event)"
        (pulsadoImpedido)="impedidas() && explicar()"
      />
    </div>
  `,
  imports: [InterruptorComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  // The patient may have allowed notices in the phone's settings, and now returns to the app.
  host: { '(document:visibilitychange)': 'comprobar()' },
})
export class AjusteNotificacionesComponent {
  private readonly globalService = inject(GlobalService);
  private readonly ventanas = ventanas();
  protected readonly envio = envio();
  private readonly notificacionesService = inject(PushNotificationsService);

  /**
   * A missing value counts as off. The linked signal below starts from this one and is reset when
   * it changes, so this field must be initialised first.
   */
  private readonly guardadas = computed(() => !!this.globalService.globalData().notificaciones);
  /** The state of the switch. It may differ from the saved state while the app asks about a change and sends it. */
  protected readonly activas = linkedSignal(this.guardadas);
  /** True when the phone's own settings block this app's notices. */
  protected readonly impedidas = signal(false);

  constructor() {
    void this.comprobar();
  }

  /**
   * The promise answers by its outcome: resolved means allowed, and any rejection counts as
   * blocked. Both cases are handled here, so callers can ignore the result.
   */
  protected comprobar = () =>
    this.notificacionesService.checkPermissionNotifications().then(
      () => this.impedidas.set(false),
      () => this.impedidas.set(true),
    );

  protected explicar(): void {
    void this.ventanas.avisar(t('Las notificaciones están deshabilitadas para esta aplicación en tu móvil. Habilítalas en Configuración.'));
  }

  protected async onChangeNotif(activar: boolean): Promise<void> {
    // The two-way binding has already given the switch its new position when this runs, so it
    // shows the wish and not yet the saved state.
    const respuesta = await (activar ? this.preguntarActivar() : this.preguntarDesactivar());
    if (respuesta === 'si') await this.envio.ejecutar(() => this.guardar(activar));
    // Runs after every answer. If the patient refuses to turn notices on, the switch was true and
    // the saved choice is still false, so it goes back to false. After a successful change, both
    // already agree.
    this.activas.set(this.guardadas());
  }

  private preguntarActivar() {
    const parrafos = [
      t('A partir de ahora podrás estar informado de tus nuevos informes, próximas citas y mucho más mediante notificaciones'),
      t('¿Deseas recibir estos avisos?'),
    ];
    return this.ventanas.preguntar(parrafos, { titulo: t('Notificaciones') });
  }

  private preguntarDesactivar = () => this.ventanas.preguntar(t('¿Deseas dejar de recibir notificaciones?'));

  private async guardar(activar: boolean): Promise<void> {
    try {
      // Turning on leaves the saved choice to the service, as nothing is updated here. Turning off
      // updates it only if the service reports success; otherwise the switch returns to on.
      if (activar) await this.notificacionesService.turnOn();
      else if (await this.notificacionesService.unregisterNotificaciones()) this.globalService.update({ notificaciones: false });
    } catch {
      // The notice is not awaited, so the switch returns to the saved choice while the message is
      // still open. Catching the error here also lets the last step of onChangeNotif run.
      void this.envio.avisar(t('No se pudo guardar el cambio. Inténtalo más tarde.'));
    }
  }
}
