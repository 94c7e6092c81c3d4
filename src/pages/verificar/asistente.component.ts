import { afterRenderEffect, ChangeDetectionStrategy, Component, computed, ElementRef, inject, input, untracked } from '@angular/core';
import { giveFocusToPage } from '@core/dialogs/app-focus';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { MarcoAsistenteComponent } from '@shared/pantalla/marco-asistente.component';
import { PasosAsistenteComponent } from '@shared/pantalla/pasos-asistente.component';
import { PasoVerificacion, VerificacionState, type Acciones } from './verificacion.state';

/** The texts of a wizard around its steps. */
interface TextosVerificacion {
  titulo: string;
  introduccion: readonly string[];
  /** The same texts for the last step. */
  tituloFinal: string;
  introduccionFinal?: readonly string[];
  /** The names of the steps, each with the last value for which it is the current one. */
  pasos: readonly (readonly [PasoVerificacion, string])[];
  accionFinal: string;
  /** The icons of the button. */
  icono?: string;
  iconoFinal: string;
  /** True when the patient cannot undo the last step. */
  sinVuelta?: boolean;
}

/** The frame of the wizards: the introduction, the progress, the current step, and the buttons to continue and to leave. */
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
    // The field with the focus has disappeared with its step. The focus moves to the first field of the next step, once no
    // message covers it.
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
