import { ChangeDetectionStrategy, Component, computed, input, ViewEncapsulation } from '@angular/core';
import { TranslatePipe } from '@core/texts/translate';
import { AyudaEmergenteComponent } from '@shared/pantalla/ayuda-emergente.component';
import { estados } from '../estados';

/** Whether a medicine is to be taken and collected: a picture with its word, and what that means at a touch. */
@Component({
  selector: 'estado-medicina',
  template: `
    @if (info(); as info) {
      @if (info.tooltipoEstado) {
        <ayuda-emergente [etiqueta]="info.nombre | translate" [imagen]="info.iconoEstado">{{ info.tooltipoEstado | translate }}</ayuda-emergente>
      } @else {
        <span class="estado-medicina__nombre">
          <img alt="" [src]="info.iconoEstado" />
          {{ info.nombre | translate }}
        </span>
      }
    }
  `,
  styleUrl: './estado-medicina.component.scss',
  imports: [AyudaEmergenteComponent, TranslatePipe],
  // Its rules reach the picture inside the button of the explanation.
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'estado-medicina' },
})
export class EstadoMedicinaComponent {
  readonly estado = input.required<number>();
  protected readonly info = computed(() => estados[this.estado()]);
}
