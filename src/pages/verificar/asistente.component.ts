import { afterRenderEffect, ChangeDetectionStrategy, Component, computed, ElementRef, inject, input, untracked } from '@angular/core';
import { giveFocus } from '@core/dialogs/app-focus';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { PasosAsistenteComponent } from '@shared/pantalla/pasos-asistente.component';
import { PasoVerificacion, type Verificacion } from './verificacion';

/** The frame of the wizards: what it is about, how far it is, the step on screen, and the buttons on and out. */
@Component({
  selector: 'app-asistente',
  templateUrl: './asistente.component.html',
  imports: [PasosAsistenteComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AsistenteComponent {
  readonly v = input.required<Verificacion>();

  protected readonly textos = computed(() => this.v().textos);
  protected readonly pasos = computed(() => this.textos().pasos.map(([, titulo]) => titulo));
  protected readonly actual = computed(() => this.textos().pasos.findIndex(([hasta]) => this.v().pasoVerificacion() <= hasta));
  protected readonly accion = computed(() => {
    if (this.v().esFinal()) return this.textos().accionFinal;
    return this.v().pasoVerificacion() < PasoVerificacion.CodigoNoVerificado ? t('Enviar') : t('Solicitar');
  });

  constructor() {
    const elemento: HTMLElement = inject(ElementRef).nativeElement;
    const primero = () => elemento.querySelector<HTMLElement>('form .form-control') ?? elemento.querySelector<HTMLElement>('form h2');
    const enfocar = () => giveFocus(() => primero()?.focus());
    let anterior: PasoVerificacion | undefined;
    // The field that had the focus went with its step: the next one begins at its own, once no message lies over it.
    afterRenderEffect(() => {
      const paso = this.v().pasoVerificacion();
      const cambia = anterior !== undefined && paso !== anterior;
      anterior = paso;
      if (!cambia) return;
      const mensaje = document.querySelector('dialog[open]');
      if (mensaje) mensaje.addEventListener('close', enfocar, { once: true });
      else untracked(enfocar);
    });
  }

  protected enviar(event: Event): void {
    event.preventDefault();
    this.v().nextStep();
  }
}
