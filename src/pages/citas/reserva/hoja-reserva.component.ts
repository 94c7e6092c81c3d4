import { afterRenderEffect, ChangeDetectionStrategy, Component, ElementRef, inject, input, ViewEncapsulation } from '@angular/core';
import { giveFocusToPage } from '@core/dialogs/app-focus';
import { GlobalService } from '@core/session/global.service';
import { TranslateDirective } from '@core/texts/translate';
import { scrollToElement } from '@shared/pantalla/desplazar';

/**
 * The card that shows the steps of a booking one after the other. Each step has an `h2` that can take the focus. The style
 * sheet also applies to the steps, and to the page around them, which has the class "pagina-reserva".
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
  /** The current step, or null while it is loading. */
  readonly paso = input.required<number | null>();
  /** True when this step begins at the top of the window. */
  readonly arriba = input.required<boolean>();

  /** The patient's name. Parents also book for their children, and must see at every step for whom they are booking. */
  protected readonly paciente = inject(GlobalService).nombreCompleto;

  constructor() {
    const hoja: HTMLElement = inject(ElementRef).nativeElement;
    let esPrimero = true;
    // The element with the focus has disappeared with its step. The focus moves to the heading of the next step, once no message
    // covers it.
    afterRenderEffect(() => {
      if (this.paso() === null) return;
      const cambia = !esPrimero;
      esPrimero = false;
      if (!cambia) return;
      const arriba = this.arriba();
      giveFocusToPage(() => {
        hoja.querySelector('h2')?.focus({ preventScroll: true });
        if (arriba) scrollToElement(hoja);
        // After a long list, the window would show the middle of this step. A calendar then looks for its first free day from here.
        else hoja.firstElementChild!.scrollIntoView({ block: 'nearest', behavior: 'instant' });
      });
    });
  }
}
