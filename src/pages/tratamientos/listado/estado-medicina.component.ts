import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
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
  imports: [AyudaEmergenteComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'estado-medicina' },
})
export class EstadoMedicinaComponent {
  readonly estado = input.required<number>();
  protected readonly info = computed(() => estados[this.estado()]);
}
