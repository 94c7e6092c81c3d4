import { afterNextRender, ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Router } from '@angular/router';
import { PacienteService } from '@core/api/paciente/paciente.service';
import { representadoVM, type RepresentadoVM } from '@core/api/paciente/representado-vm';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { ventanas } from '@core/dialogs/ventanas';
import { CambioPacienteService } from '@core/session/cambio-paciente.service';
import { GlobalService } from '@core/session/global.service';
import { checkIfDone } from '@core/session/check-if-done';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { envio } from '@shared/peticiones/envio';
import { AyudaEmergenteComponent } from '@shared/pantalla/ayuda-emergente.component';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { DeclaracionComponent } from './declaracion.component';

const CONFIRMACION = {
  titulo: t('Confirmación'),
  progreso: t('Enviando...'),
  fallo: t('No se pudo enviar la confirmación. Inténtalo más tarde.'),
};

/**
 * The people for whom the patient acts, with the buttons that open their records. From such a record, this page leads back to
 * the patient's own.
 */
@Component({
  selector: 'app-usuario-representacion',
  templateUrl: './usuario-representacion.component.html',
  styles: '.representado__aviso { display: flex; align-items: baseline; gap: 0.5rem; p { margin: 0; } }',
  imports: [AyudaEmergenteComponent, TituloPaginaComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UsuarioRepresentacionComponent {
  private readonly router = inject(Router);
  private readonly i18nService = inject(I18nService);
  private readonly globalService = inject(GlobalService);
  private readonly pacienteService = inject(PacienteService);
  private readonly ventanas = ventanas();
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly envio = envio();
  private readonly checkIfDone = checkIfDone();
  private readonly cambioPaciente = inject(CambioPacienteService);

  protected readonly representados = computed(() =>
    this.globalService.globalData().representados.map((representado) => representadoVM(representado, this.i18nService)),
  );
  /** The state of the checkbox for each person: a declaration about one person is not valid for another. */
  private readonly declaraciones = new Map<string, boolean | null>();

  constructor() {
    const { esRepresentado, datosRepresentante } = this.globalService.globalData();
    if (esRepresentado && datosRepresentante) afterNextRender(() => void this.cambioPaciente.getDatosRepresentante());
  }

  /** For some people, the patient must first make a declaration, but only once. */
  protected async cambiarUsuario(representado: RepresentadoVM): Promise<void> {
    const kelnu = representado.kelnu ?? '';
    if (!representado.checkRepresentante) return this.cambioPaciente.loadRepresentado(kelnu);
    const declaracion = await this.ventanas.abrir(DeclaracionComponent, {
      title: t('Confirmación'),
      inputs: { representado, checkDeclaracion: this.declaraciones.get(kelnu) ?? null },
      showCloseButton: false,
    });
    if (!declaracion) return;
    this.declaraciones.set(kelnu, declaracion.marcada);
    if (declaracion.confirmada) await this.guardarDeclaracionRepresentacion(kelnu);
  }

  /** Marks the declaration as made, so that the app does not ask again if the switch after it fails. */
  private declarado(kelnu: string): void {
    const { representados } = this.globalService.globalData();
    this.globalService.update({
      representados: representados.map((otro) => (otro.kelnu === kelnu ? { ...otro, checkRepresentante: false } : otro)),
    });
  }

  /** A patient who has left the page reads how it ended, and keeps their own record on screen. */
  private async guardarDeclaracionRepresentacion(kelnu: string): Promise<void> {
    const peticion = this.pacienteService.saveDeclaracionRepresentacion(kelnu);
    // Making the same declaration twice does no harm.
    const hecho = await this.envio.enviar(peticion.pipe(this.checkIfDone(() => peticion)), CONFIRMACION);
    if (hecho === null && this.envio.enPantalla()) await this.router.navigate(['inicio']);
    if (!hecho) return;
    this.declarado(kelnu);
    const respuestas = { acceder: t('Aceptar') };
    const respuesta = await this.modalDialogService.preguntar(t('Confirmación registrada.'), { tipo: 'info', respuestas });
    if (respuesta === 'acceder' && this.envio.enPantalla()) await this.cambioPaciente.loadRepresentado(kelnu);
  }
}
