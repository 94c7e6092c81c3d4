import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { PushNotificationsService } from '@core/device/push-notifications.service';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { GlobalService } from '@core/session/global.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { InterruptorComponent } from '@shared/formularios/interruptor.component';

/** Whether this phone shows the health service's notices. */
@Component({
  selector: 'ajuste-notificaciones',
  template: `
    <div class="ajuste">
      <h3 class="ajuste__titulo" translate>Notificaciones</h3>
      <app-interruptor
        [titulo]="'Notificaciones' | translate"
        [impedido]="impedidas()"
        [(valor)]="activas"
        (valorChange)="onChangeNotif($event)"
        (pulsadoImpedido)="explicar()"
      />
    </div>
  `,
  imports: [InterruptorComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AjusteNotificacionesComponent {
  private readonly globalService = inject(GlobalService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly notificacionesService = inject(PushNotificationsService);

  protected readonly activas = signal(!!this.globalService.globalData().notificaciones);
  /** The phone itself shows none of this app. */
  protected readonly impedidas = signal(false);

  constructor() {
    this.notificacionesService.checkPermissionNotifications().catch(() => this.impedidas.set(true));
  }

  protected explicar(): void {
    this.modalDialogService.openDialog(t('Las notificaciones están deshabilitadas para esta aplicación en tu móvil. Habilítalas en Configuración.'));
  }

  protected async onChangeNotif(activar: boolean): Promise<void> {
    const hecho = (await (activar ? this.preguntarActivar() : this.preguntarDesactivar())) && (await this.guardar(activar));
    if (hecho) this.globalService.cambiar({ notificaciones: activar });
    else this.activas.set(!activar);
  }

  private preguntarActivar(): Promise<boolean> {
    const parrafos = [
      t('A partir de ahora podrás estar informado de tus nuevos informes, próximas citas y mucho más mediante notificaciones'),
      t('¿Deseas recibir estos avisos?'),
    ];
    return this.modalDialogService.confirmar(parrafos, t('Notificaciones'));
  }

  private preguntarDesactivar = () => this.modalDialogService.confirmar(t('¿Deseas dejar de recibir notificaciones?'));

  private async guardar(activar: boolean): Promise<boolean> {
    try {
      await (activar ? this.notificacionesService.initNotifications() : this.notificacionesService.unregisterNotificaciones());
      return true;
    } catch {
      this.modalDialogService.openDialog(t('No se pudo guardar el cambio. Inténtalo más tarde.'));
      return false;
    }
  }
}
