import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@core/texts/translate';
import { BreakpointService } from '@shared/pantalla/breakpoint.service';
import type { Boton } from './botones';

const EN_BARRA = { entrar: 'btn-exito', salir: 'btn-danger', encendido: 'btn-outline-primary', apagado: 'btn-outline-danger' };

/**
 * A button of the room. In a narrow window it shows its short text, and on the picture only its icon. A screen reader always
 * reads the long text.
 */
@Component({
  selector: 'boton-sala',
  template: `
    @let b = boton();
    <button type="button" [class]="aspecto()" [class.obvio]="b.obvio" [attr.aria-label]="b.etiqueta | translate" (click)="b.pulsar()">
      @if (!sobreImagen()) {
        <span>{{ (estrecha() && b.corta) || b.etiqueta | translate }}</span>
      } @else if (conAyuda()) {
        <span class="explicacion" aria-hidden="true" [class.explicacion--abierta]="ayudaAbierta()">{{ b.etiqueta | translate }}</span>
      }
    </button>
  `,
  styleUrl: './boton-sala.component.scss',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BotonSalaComponent {
  readonly boton = input.required<Boton>();
  readonly sobreImagen = input(false, { transform: booleanAttribute });
  /** On the picture, shows the button's text for a while, when the mouse points at it. */
  readonly conAyuda = input(false);
  readonly ayudaAbierta = input(false);

  protected readonly estrecha = inject(BreakpointService).isXS;
  protected readonly aspecto = computed(() => {
    const { tono, glifo, glifoEncima = glifo } = this.boton();
    if (this.sobreImagen()) return `redondo redondo--${tono ?? 'neutro'} ${glifoEncima}`;
    return `btn ${tono ? EN_BARRA[tono] : 'btn-outline-primary'} ${glifo}`;
  });
}
