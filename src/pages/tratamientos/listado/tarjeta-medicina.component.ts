import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@core/texts/translate';
import { AyudaEmergenteComponent } from '@shared/pantalla/ayuda-emergente.component';
import { EstadoMedicinaComponent } from './estado-medicina.component';
import { lineas, medio, type Ficha } from './ficha.types';

/** A medicine on a phone: its name, and a line for each known value. */
@Component({
  selector: 'li[medicina]',
  template: `
    <div class="lista__datos">
      <h2 class="lista__titulo">{{ ficha().nombre(medicina(), medio) }}</h2>
      @if (ficha().estado; as estado) {
        <estado-medicina [estado]="estado(medicina())" />
      }
      <dl>
        @for (dato of datos(); track dato.nombre) {
          <div>
            <dt class="lista__detalle">{{ dato.nombre | translate }}</dt>
            <dd>{{ dato.valor }}</dd>
          </div>
        }
      </dl>
      @for (dato of emergentes(); track dato.nombre) {
        <ayuda-emergente [etiqueta]="dato.nombre | translate">
          @for (linea of dato.lineas; track $index) {
            <div>{{ linea }}</div>
          }
        </ayuda-emergente>
      }
    </div>
  `,
  styles: `
    dl {
      margin: 0;
    }

    dt,
    dd {
      display: inline;
      margin: 0;
    }

    dd {
      white-space: pre-line;
    }

    dt {
      font-weight: 400;

      /* Allows a line break here, and not only inside the label. */
      &::after {
        content: ' ';
      }
    }
  `,
  imports: [AyudaEmergenteComponent, EstadoMedicinaComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'lista__fila' },
})
export class TarjetaMedicinaComponent<T> {
  /**
   * Its estado function is optional; without it, the card has no status icon.
   */
  readonly ficha = input.required<Ficha<T>>();
  readonly medicina = input.required<T>();
  /**
   * medio() injects services, so it has to run while the component is being created, as in this
   * initializer. Called from an event handler, it would throw.
   */
  protected readonly medio = medio('tarjeta');

  private readonly todos = computed(() =>
    this.ficha().datos.map((dato) => {
      const valor = dato.valor(this.medicina(), this.medio);
      // With linea 'Desde' and columna 'Inicio', the label is 'Desde'; without linea, it is
      // 'Inicio'. Both loops track by this label, so it should be unique within a Ficha.
      return { nombre: dato.linea ?? dato.columna, valor, lineas: lineas(valor) };
    }),
  );
  /**
   * The test on lineas is needed because an object is truthy too, and would be printed as [object
   * Object].
   */
  protected readonly datos = computed(() => this.todos().filter(({ valor, lineas }) => valor && !lineas));
  /**
   * Neither null nor an empty array passes this test, so no icon opens an empty explanation.
   */
  protected readonly emergentes = computed(() => this.todos().filter(({ lineas }) => lineas?.length));
}
