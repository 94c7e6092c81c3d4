import { booleanAttribute, ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslatePipe } from '@core/texts/translate';
import type { Campo } from '../formularios/campo';
import { CampoControlDirective } from '../formularios/campo-control.directive';
import { CampoComponent } from '../formularios/campo.component';
import { ESCALA, type Fila, type Pregunta } from './pregunta';

/** A question of a survey, answered into the fields that `camposDe` has made. */
@Component({
  selector: 'app-pregunta',
  templateUrl: './pregunta.component.html',
  styleUrl: './pregunta.component.scss',
  imports: [CampoComponent, CampoControlDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PreguntaComponent {
  readonly pregunta = input.required<Pregunta>();
  readonly campos = input.required<Record<string, Campo>>();
  /** On screens narrower than a desktop, a scale has one line for each mark. */
  readonly apilada = input(false, { transform: booleanAttribute });

  protected readonly carMax = 500;
  protected readonly ESCALA = ESCALA;
  protected readonly entradas = Object.entries<string>;

  protected elegir({ campo, detalle }: Fila, valor: string): void {
    this.campos()[campo].valor.set(valor);
    if (detalle && valor !== detalle.tras) this.campos()[detalle.campo].valor.set('');
  }
}
