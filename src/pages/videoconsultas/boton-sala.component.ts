import { ChangeDetectionStrategy, Component, inject, input, output } from '@angular/core';
import { BreakpointService } from '@shared/pantalla/breakpoint.service';

/** A button below the picture. A narrow window shows its short text, or its drawing alone; whoever hears it always hears the long one. */
@Component({
  selector: 'boton-sala',
  template: `<button type="button" [class]="'btn ' + clase()" [attr.aria-label]="etiqueta()" (click)="pulsado.emit()">
    {{ estrecha() ? corta() : etiqueta() }}
  </button>`,
  styles: `
    :host {
      display: contents;
    }

    /* Three of them have one row. */
    @media (max-width: 767.98px) {
      .btn {
        flex: 1;
        padding-inline: 0.25rem;
        font-size: 0.875rem;
        white-space: nowrap;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BotonSalaComponent {
  readonly etiqueta = input.required<string>();
  readonly corta = input('');
  /** Its glyph and its kind. */
  readonly clase = input.required<string>();
  readonly pulsado = output();
  protected readonly estrecha = inject(BreakpointService).isXS;
}
