/*
 * Draws each section of `condicionesUso` as a heading with its paragraphs, and passes the
 * requested language both to the translate pipe and to the host's `lang` attribute.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { Idioma } from '@core/texts/i18n.service';
import { TranslatePipe } from '@core/texts/translate';
import { condicionesUso } from './condiciones-uso';

/** The conditions of use, in the current language or in the requested one. */
@Component({
  selector: 'condiciones-uso',
  template: `
    @for (seccion of condicionesUso; track seccion.titulo) {
      <h2>{{ seccion.titulo | translate: idioma() }}</h2>
      @for (parrafo of seccion.parrafos; track parrafo) {
        <p>{{ parrafo | translate: idioma() }}</p>
      }
    }
  `,
  styleUrl: './condiciones-uso.component.scss',
  imports: [TranslatePipe],
  host: { '[attr.lang]': 'idioma()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CondicionesUsoComponent {
  /**
   * Left out, it is undefined: the pipe then gets no language and Angular leaves the `lang`
   * attribute off.
   */
  readonly idioma = input<Idioma>();
  protected readonly condicionesUso = condicionesUso;
}
