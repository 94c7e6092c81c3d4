import { afterRenderEffect, ChangeDetectionStrategy, Component, ElementRef, inject, input, ViewEncapsulation } from '@angular/core';
import { giveFocusToPage } from '@core/dialogs/app-focus';
import { GlobalService } from '@core/session/global.service';
import { TranslateDirective } from '@core/texts/translate';
import { scrollToElement } from '@shared/pantalla/desplazar';

/**
 * The card in which the steps of a booking follow one another, each with an `h2` that can take the focus. Its style sheet
 * dresses the steps, and the page around it, which has the class "pagina-reserva".
 */
@Component({
  selector: 'section[hojaReserva]',
  template: `
    @if (paciente(); as paciente) {
      <p class="reserva__paciente">
        <span translate>Paciente:</span>&ngsp;<strong>{{ paciente }}</strong>
      </p>
    }
    <ng-content />
  `,
  imports: [TranslateDirective],
  styleUrl: './hoja-reserva.component.scss',
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'tarjeta asistente__hoja reserva' },
})
export class HojaReservaComponent {
  /** The step that it shows; null while that is on its way. */
  readonly paso = input.required<number | null>();
  /** Whether this step begins at the top of the window. */
  readonly arriba = input.required<boolean>();

  /** Parents book for themselves and for their children, and are to see at every step for whom. */
  protected readonly paciente = inject(GlobalService).nombreCompleto;

  constructor() {
    const hoja: HTMLElement = inject(ElementRef).nativeElement;
    let esPrimero = true;
    // What had the focus went with its step: the next one begins at its heading, once no message lies over it.
    afterRenderEffect(() => {
      if (this.paso() === null) return;
      const cambia = !esPrimero;
      esPrimero = false;
      if (!cambia) return;
      const arriba = this.arriba();
      giveFocusToPage(() => {
        hoja.querySelector('h2')?.focus({ preventScroll: true });
        if (arriba) scrollToElement(hoja);
      });
    });
  }
}
