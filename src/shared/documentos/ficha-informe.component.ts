import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { EstadoInforme } from '@core/api/salud/informes.records';
import { TranslatePipe } from '@core/texts/translate';
import { estadoDe } from './estados-informe';

/**
 * `<ficha-informe titulo="Informe de alta" (abrir)="…">`: a report and its details. A touch anywhere on it opens the report,
 * if it can be opened.
 * An element that belongs above the name gets the attribute `encima`.
 */
@Component({
  selector: 'ficha-informe',
  template: `
    <span
      class="ficha__icono {{ icono() || estado().icono }}"
      [class.ficha__icono--disponible]="disponible()"
      [attr.title]="sinNota() ? (estado().nombre | translate) : null"
      [attr.role]="sinNota() ? 'img' : null"
      [attr.aria-label]="sinNota() ? (estado().nombre | translate) : null"
    ></span>
    <div>
      <ng-content select="[encima]" />
      <p class="lista__titulo">
        @if (disponible()) {
          <button type="button" class="boton-cubre" (click)="abrir.emit()">{{ titulo() || ('Informe' | translate) }}</button>
        } @else {
          {{ titulo() }}
        }
      </p>
      <ng-content />
    </div>
  `,
  styleUrl: './ficha-informe.component.scss',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FichaComponent {
  readonly titulo = input.required<string | null | undefined>();
  readonly estadoInforme = input<number | undefined>(EstadoInforme.Disponible);
  /** Replaces the icon of the report's state. */
  readonly icono = input('');
  readonly abrir = output();

  protected readonly estado = computed(() => estadoDe(this.estadoInforme()));
  protected readonly disponible = computed(() => this.estadoInforme() === EstadoInforme.Disponible);
  /** True when no text tells the state, only the icon. */
  protected readonly sinNota = computed(() => !this.icono() && !this.disponible() && !this.estado().nota);
}
