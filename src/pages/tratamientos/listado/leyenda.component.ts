/*
 * Draws four status icons with their meanings, using the same paper icons from estados that the
 * printed table looks up, so that the two match.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { estados } from '../estados';

/** Explains the icons of a printed table. */
@Component({
  selector: 'ul[leyenda]',
  template: `
    @for (estado of leyenda; track estado) {
      <li>
        <img [src]="estado.icono" alt="" />
        {{ estado.texto | translate }}
      </li>
    }
  `,
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LeyendaComponent {
  /**
   * The order here is the order on paper: 1, 2, 4, 3. The ! only silences the compiler: if one of
   * these numbers were removed from estados, creating the legend would throw.
   */
  protected readonly leyenda = [
    { icono: estados[1]!.iconoEstadoPrint, texto: estados[1]!.tooltipoEstado },
    { icono: estados[2]!.iconoEstadoPrint, texto: t('No Dispensable.') },
    { icono: estados[4]!.iconoEstadoPrint, texto: t('Medicación finalizada/suspendida en los últimos 30 días.') },
    { icono: estados[3]!.iconoEstadoPrint, texto: estados[3]!.tooltipoEstado },
  ];
}
