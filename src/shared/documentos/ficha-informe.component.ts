import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { EstadoInforme } from '@core/api/salud/informes.records';
import { TranslatePipe } from '@core/texts/translate';
import { estadoDe } from './estados-informe';

/**
 * `<ficha-informe titulo="Informe de alta" (abrir)="…">`: a report and what is known of it. A touch anywhere on it opens it, if it can be opened.
 * What has to stand above the name gets the attribute `encima`.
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
  /** In place of the one that its state has. */
  readonly icono = input('');
  readonly abrir = output();

  protected readonly estado = computed(() => estadoDe(this.estadoInforme()));
  protected readonly disponible = computed(() => this.estadoInforme() === EstadoInforme.Disponible);
  /** The drawing alone tells the state. */
  protected readonly sinNota = computed(() => !this.icono() && !this.disponible() && !this.estado().nota);
}
