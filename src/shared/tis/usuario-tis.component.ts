import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, DestroyRef, inject, signal, ViewEncapsulation } from '@angular/core';
import type { DatosTISPaciente } from '@core/api/paciente/paciente.datos.records';
import { PacienteService } from '@core/api/paciente/paciente.service';
import { EnvService } from '@core/config/env.service';
import { BrightnessPlugin } from '@core/plugins/brightness.plugin';
import { Ventana } from '@core/dialogs/dialog.types';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { DateTimeZonePipe } from '../fechas/fechas.pipes';
import { PestanaDirective, PestanasComponent } from '../pantalla/pestanas.component';
import { CodigoGraficoComponent } from './codigo-grafico.component';
import { getCountdownString } from './cuenta-atras';
import { CargandoComponent } from '../peticiones/cargando.component';

/** Seconds that the card stays open. */
const LIMITE = 600;
const BRILLO = 0.7;

/** The patient's health card, and its codes for the pharmacy and the health centre. It closes by itself. */
@Component({
  selector: 'usuario-tis',
  templateUrl: './usuario-tis.component.html',
  styleUrl: './usuario-tis.component.scss',
  encapsulation: ViewEncapsulation.None,
  imports: [
    CargandoComponent,
    NgTemplateOutlet,
    TranslateDirective,
    TranslatePipe,
    DateTimeZonePipe,
    PestanaDirective,
    PestanasComponent,
    CodigoGraficoComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UsuarioTisComponent {
  private readonly pacienteService = inject(PacienteService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly ventana = inject(Ventana);
  private readonly esMovil = inject(EnvService).isPhoneApp();
  private readonly destroyRef = inject(DestroyRef);
  protected readonly i18nService = inject(I18nService);
  private readonly globalService = inject(GlobalService);
  /** The person's name, when the patient acts for somebody else: the codes alone do not show whose they are. */
  protected readonly deOtro = computed(() => (this.globalService.globalData().limitarRepresentado ? this.globalService.nombreCompleto() : ''));

  protected readonly datosTIS = signal<DatosTISPaciente | null>(null);
  protected readonly currentDate = signal(0);
  protected readonly countdown = signal('');
  /** Whether the front of the card is a wide or a high picture. The back is shown in the same way. */
  protected readonly forma = signal<'apaisada' | 'vertical' | ''>('');

  constructor() {
    const peticion = this.pacienteService.getDatosTIS().subscribe({
      next: (datos) => (datos.barcode ? this.mostrar(datos) : this.messageAndClose()),
      error: () => this.messageAndClose(),
      // The request ended without a reply: a central dialog has told the patient why.
      complete: () => this.datosTIS() || this.ventana.cerrar(),
    });
    this.destroyRef.onDestroy(() => peticion.unsubscribe());
  }

  private mostrar(datos: DatosTISPaciente): void {
    this.datosTIS.set(datos);
    this.startCountdown();
    if (this.esMovil) this.startBrightness();
  }

  /** Measures with the clock, because timers stop while a phone sleeps. */
  private startCountdown(): void {
    const fin = Date.now() + LIMITE * 1000;
    const marcar = () => {
      const quedan = Math.ceil((fin - Date.now()) / 1000);
      this.currentDate.set(Date.now());
      this.countdown.set(getCountdownString(quedan));
      if (quedan <= 0) this.ventana.cerrar();
    };
    marcar();
    const reloj = setInterval(marcar, 1000);
    this.destroyRef.onDestroy(() => clearInterval(reloj));
  }

  /** A scanner reads a bright screen better. */
  private startBrightness(): void {
    let brilloInicial = 0.5;
    void BrightnessPlugin.get().then((brillo) => (brilloInicial = brillo), console.warn);
    BrightnessPlugin.set(BRILLO);
    this.destroyRef.onDestroy(() => BrightnessPlugin.set(brilloInicial));
  }

  protected medir({ target }: Event): void {
    const { naturalWidth, naturalHeight } = target as HTMLImageElement;
    if (naturalWidth <= naturalHeight) this.forma.set('vertical');
    else if (this.datosTIS()?.reverso) this.forma.set('apaisada');
  }

  private messageAndClose(): void {
    this.ventana.cerrar();
    void this.modalDialogService.ofPage().avisar(t('No se pudo recuperar los datos de tu tarjeta sanitaria. Inténtalo más tarde.'));
  }
}
