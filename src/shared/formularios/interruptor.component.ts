import { booleanAttribute, ChangeDetectionStrategy, Component, input, model, output } from '@angular/core';
import { TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';

let ultimo = 0;

/**
 * A choice between two options, both visible:
 * `<app-interruptor [titulo]="'Notificaciones' | translate" [(valor)]="notificaciones" />`
 * `valorChange` fires only when the patient changes the value.
 */
@Component({
  selector: 'app-interruptor',
  template: `
    <fieldset class="interruptor" [class.interruptor--impedido]="impedido()">
      <legend class="visually-hidden">{{ titulo() }}</legend>
      @for (opcion of [true, false]; track opcion) {
        <label>
          <input
            type="radio"
            class="visually-hidden"
            [name]="nombre"
            [checked]="valor() === opcion"
            [attr.aria-disabled]="impedido() || null"
            (click)="pulsar($event, opcion)"
          />
          <span>{{ (opcion ? si() : no()) | translate }}</span>
        </label>
      }
    </fieldset>
  `,
  styleUrl: './interruptor.component.scss',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InterruptorComponent {
  readonly valor = model.required<boolean>();
  readonly titulo = input.required<string>();
  readonly si = input(t('Sí'));
  readonly no = input(t('No'));
  /** True when the patient may not change it. `pulsadoImpedido` lets the page explain why. */
  readonly impedido = input(false, { transform: booleanAttribute });
  readonly pulsadoImpedido = output();

  protected readonly nombre = `interruptor-${++ultimo}`;

  /** The arrow keys also press the other option. */
  protected pulsar(event: Event, opcion: boolean): void {
    if (this.impedido()) {
      event.preventDefault();
      this.pulsadoImpedido.emit();
    } else if (opcion !== this.valor()) {
      this.valor.set(opcion);
    }
  }
}
