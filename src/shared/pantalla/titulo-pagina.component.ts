/*
 * Renders the `title` entry of the current route's data as the page's h1, translated in the
 * template.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { map } from 'rxjs';
import { TranslatePipe } from '@core/texts/translate';

/** A page's heading: the title of its route. */
@Component({
  selector: 'app-titulo-pagina',
  template: `<h1 class="titulo-pagina">{{ titulo() | translate }}</h1>`,
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TituloPaginaComponent {
  /**
   * The route's data is a stream, so a page that the router reuses for another route state gets
   * the new title without being created again. `toSignal` and `inject` both need the injection
   * context that a field initializer has, and the subscription ends with the component.
   */
  protected readonly titulo = toSignal(inject(ActivatedRoute).data.pipe(map((data): string => data['title'])));
}
