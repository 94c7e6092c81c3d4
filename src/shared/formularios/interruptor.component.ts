import { booleanAttribute, ChangeDetectionStrategy, Component, input, model, output } from '@angular/core';
import { TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';

let ultimo = 0;

/**
 * One of two, both in sight: `<app-interruptor [titulo]="'Notificaciones' | translate" [(valor)]="notificaciones" />`
 * `valorChange` tells only of the patient's own changes.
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
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InterruptorComponent {
  readonly valor = model.required<boolean>();
  readonly titulo = input.required<string>();
  readonly si = input(t('Sí'));
  readonly no = input(t('No'));
  /** It does not move, and says so: whoever shows it can explain why. */
  readonly impedido = input(false, { transform: booleanAttribute });
  readonly pulsadoImpedido = output();

  protected readonly nombre = `interruptor-${++ultimo}`;

  /** The arrow keys press the other one too. */
  protected pulsar(event: Event, opcion: boolean): void {
    if (this.impedido()) {
      event.preventDefault();
      this.pulsadoImpedido.emit();
    } else if (opcion !== this.valor()) {
      this.valor.set(opcion);
    }
  }
}
