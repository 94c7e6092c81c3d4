import { ChangeDetectionStrategy, Component, computed, inject, Injector, signal } from '@angular/core';
import { PacienteService } from '@core/api/paciente/paciente.service';
import { TouchFaceIdService, type Sensor } from '@core/device/touch-face-id.service';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { GlobalService } from '@core/session/global.service';
import { TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { EnvioService } from '@shared/peticiones/envio.service';
import { InterruptorComponent } from '@shared/formularios/interruptor.component';
import { VinculoService } from '../vinculo.service';
import { PedirPasswordComponent } from './pedir-password.component';

const COMPROBACION = { titulo: t('Confirmar contraseña'), progreso: t('Comprobando...'), fallo: t('Password incorrecto. Inténtalo de nuevo') };

const TEXTOS = {
  touch: { titulo: t('Acceso con huella digital'), desvincular: t('Desvincular huella digital'), hecho: t('Se ha desactivado la huella digital') },
  face: { titulo: t('Acceso con Face Id'), desvincular: t('Desvincular Face Id'), hecho: t('Se ha desactivado el Face Id') },
};

/** Signing in with a finger or the face, on phones that know one. */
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
  private readonly injector = inject(Injector);
  private readonly globalService = inject(GlobalService);
  private readonly pacienteService = inject(PacienteService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly envioService = inject(EnvioService);
  private readonly vinculoService = inject(VinculoService);

  private readonly sensor = signal<Sensor | null>(null);
  protected readonly textos = computed(() => this.sensor() && TEXTOS[this.sensor()!]);
  protected readonly vinculado = signal(!!this.vinculoService.recordado()?.touchFaceId);

  constructor() {
    inject(TouchFaceIdService)
      .isAvailable()
      .then(
        (sensor) => this.sensor.set(sensor),
        () => undefined,
      );
  }

  /** What was not done takes the switch back. */
  protected async onVincular(vincular: boolean): Promise<void> {
    const hecho = vincular ? await this.vincular() : await this.desvincular();
    if (!hecho) this.vinculado.set(!vincular);
  }

  private async vincular(): Promise<boolean> {
    const password = await this.pedirPassword();
    if (password === null) return false;
    const peticion = this.pacienteService.verify(this.globalService.globalData().kelnu ?? '', password);
    return (await this.envioService.enviar(peticion, COMPROBACION)) && this.vinculoService.vincular(password);
  }

  private async pedirPassword(): Promise<string | null> {
    let password: string | null = null;
    await this.modalDialogService.openWindow(PedirPasswordComponent, {
      title: t('Confirmar contraseña'),
      inputs: { guardar: (escrita: string) => (password = escrita) },
      showCloseButton: false,
      injector: this.injector,
    }).closed;
    return password;
  }

  private async desvincular(): Promise<boolean> {
    const { desvincular, hecho } = this.textos()!;
    const pregunta = t('Si aceptas, se eliminarán los datos de tu huella y ya no podrás acceder con el sensor de huellas');
    if (!(await this.modalDialogService.confirmar(pregunta, desvincular))) return false;
    try {
      await this.vinculoService.desvincular();
      this.modalDialogService.openDialog(hecho, '', 'info');
      return true;
    } catch {
      this.modalDialogService.openDialog(t('No se pudo guardar el cambio. Inténtalo más tarde.'));
      return false;
    }
  }
}
