import { afterRenderEffect, ChangeDetectionStrategy, Component, computed, ElementRef, inject, input, untracked } from '@angular/core';
import { giveFocusToPage } from '@core/dialogs/app-focus';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { MarcoAsistenteComponent } from '@shared/pantalla/marco-asistente.component';
import { PasosAsistenteComponent } from '@shared/pantalla/pasos-asistente.component';
import { PasoVerificacion, VerificacionState, type Acciones } from './verificacion.state';

/** What a wizard says around its steps. */
interface TextosVerificacion {
  titulo: string;
  introduccion: readonly string[];
  /** The same for the last step. */
  tituloFinal: string;
  introduccionFinal?: readonly string[];
  /** What the steps are called, each with the last value at which it is the one to do. */
  pasos: readonly (readonly [PasoVerificacion, string])[];
  accionFinal: string;
  /** Glyphs of the button. */
  icono?: string;
  iconoFinal: string;
  /** The last step cannot be taken back. */
  sinVuelta?: boolean;
}

/** The frame of the wizards: what it is about, how far it is, the step on screen, and the buttons on and out. */
@Component({
  selector: 'app-asistente',
  templateUrl: './asistente.component.html',
  imports: [MarcoAsistenteComponent, PasosAsistenteComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AsistenteComponent {
  readonly textos = input.required<TextosVerificacion>();
  readonly acciones = input.required<Acciones>();

  protected readonly state = inject(VerificacionState);
  protected readonly pasos = computed(() => this.textos().pasos.map(([, titulo]) => titulo));
  protected readonly actual = computed(() => this.textos().pasos.findIndex(([hasta]) => this.state.pasoVerificacion() <= hasta));
  protected readonly accion = computed(() => {
    if (this.state.esFinal()) return this.textos().accionFinal;
    return this.state.pasoVerificacion() < PasoVerificacion.CodigoNoVerificado ? t('Enviar') : t('Solicitar');
  });

  constructor() {
    const elemento: HTMLElement = inject(ElementRef).nativeElement;
    const primero = () => elemento.querySelector<HTMLElement>('form .form-control') ?? elemento.querySelector<HTMLElement>('form h2');
    let anterior: PasoVerificacion | undefined;
    // The field that had the focus went with its step: the next one begins at its own, once no message lies over it.
    afterRenderEffect(() => {
      const paso = this.state.pasoVerificacion();
      const cambia = anterior !== undefined && paso !== anterior;
      anterior = paso;
      if (cambia) untracked(() => giveFocusToPage(() => primero()?.focus()));
    });
  }

  protected enviar(event: Event): void {
    event.preventDefault();
    this.state.nextStep(this.acciones());
  }
}
