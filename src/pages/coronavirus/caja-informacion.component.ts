import { ChangeDetectionStrategy, Component, output } from '@angular/core';
import { TranslatePipe } from '@core/texts/translate';

/** `<caja-informacion (abrir)="…">Texto</caja-informacion>`: a box that opens an outside page. A touch anywhere on the box opens it. */
@Component({
  selector: 'caja-informacion',
  template: `
    <p class="tarjeta tarjeta--pulsable icon-info-circled">
      <button type="button" class="boton-cubre" [title]="'Se abre en ventana nueva' | translate" (click)="abrir.emit()"><ng-content /></button>
    </p>
  `,
  styles: `
    p {
      display: flex;
      gap: 1rem;
      align-items: center;
      color: var(--bs-primary);
      font-weight: 600;
    }

    p::before {
      flex: none;
      font-size: 1.75rem;
    }
  `,
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CajaInformacionComponent {
  readonly abrir = output();
}
