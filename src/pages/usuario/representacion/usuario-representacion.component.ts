import { afterNextRender, ChangeDetectionStrategy, Component, computed, inject, Injector, signal, type WritableSignal } from '@angular/core';
import { Router } from '@angular/router';
import { PacienteService } from '@core/api/paciente/paciente.service';
import { representadoVM, type RepresentadoVM } from '@core/api/paciente/representado-vm';
import { mostrarBanner } from '@core/config/host-page';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { EnvioService } from '@shared/peticiones/envio.service';
import { AyudaEmergenteComponent } from '@shared/pantalla/ayuda-emergente.component';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { CambioPacienteService } from './cambio-paciente.service';
import { DeclaracionComponent } from './declaracion.component';

const CONFIRMACION = {
  titulo: t('Confirmación'),
  progreso: t('Enviando...'),
  fallo: t('No se pudo enviar la confirmación. Inténtalo más tarde.'),
};

/** The people for whom the patient acts, and the way into their records. Opened from there, it leads back. */
@Component({
  selector: 'app-usuario-representacion',
  templateUrl: './usuario-representacion.component.html',
  imports: [AyudaEmergenteComponent, TituloPaginaComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UsuarioRepresentacionComponent {
  private readonly router = inject(Router);
  private readonly injector = inject(Injector);
  private readonly i18nService = inject(I18nService);
  private readonly globalService = inject(GlobalService);
  private readonly pacienteService = inject(PacienteService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly envioService = inject(EnvioService);
  private readonly cambioPaciente = inject(CambioPacienteService);

  protected readonly representados = computed(() =>
    this.globalService.globalData().representados.map((representado) => representadoVM(representado, this.i18nService)),
  );
  /** What is ticked for each person: a declaration about one says nothing of another. */
  private readonly declaraciones = new Map<string, WritableSignal<boolean | null>>();

  constructor() {
    const { esRepresentado, datosRepresentante } = this.globalService.globalData();
    if (!esRepresentado || !datosRepresentante) return;
    mostrarBanner(true);
    afterNextRender(() => void this.cambioPaciente.getDatosRepresentante());
  }

  /** Some are entered only after a declaration, once. */
  protected cambiarUsuario(representado: RepresentadoVM): void {
    const kelnu = representado.kelnu ?? '';
    if (!representado.checkRepresentante) return void this.cambioPaciente.loadRepresentado(kelnu);
    const checkDeclaracion = this.declaraciones.get(kelnu) ?? signal(null);
    this.declaraciones.set(kelnu, checkDeclaracion);
    this.modalDialogService.openWindow(DeclaracionComponent, {
      title: t('Confirmación'),
      inputs: { representado, checkDeclaracion, confirmar: () => void this.guardarDeclaracionRepresentacion(kelnu) },
      showCloseButton: false,
      injector: this.injector,
    });
  }

  private async guardarDeclaracionRepresentacion(kelnu: string): Promise<void> {
    if (await this.envioService.enviar(this.pacienteService.saveDeclaracionRepresentacion(kelnu), CONFIRMACION)) {
      await this.modalDialogService.openDialog(t('Confirmación registrada.'), '', 'info').closed;
      await this.cambioPaciente.loadRepresentado(kelnu);
    } else {
      await this.router.navigate(['inicio']);
    }
  }
}
