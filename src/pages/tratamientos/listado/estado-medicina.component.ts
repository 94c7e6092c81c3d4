import { ChangeDetectionStrategy, Component, computed, input, ViewEncapsulation } from '@angular/core';
import { TranslatePipe } from '@core/texts/translate';
import { AyudaEmergenteComponent } from '@shared/pantalla/ayuda-emergente.component';
import { estados } from '../estados';

/** Tells whether the patient must take and collect a medicine, with an icon and its word. A touch explains the status. */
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
  // The styles must reach the icon inside the button of the explanation.
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'estado-medicina' },
})
export class EstadoMedicinaComponent {
  readonly estado = input.required<number>();
  protected readonly info = computed(() => estados[this.estado()]);
}
