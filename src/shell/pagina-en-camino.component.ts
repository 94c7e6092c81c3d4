import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EventType, Router } from '@angular/router';
import { filter, map, of, switchMap, timer } from 'rxjs';
import { CargandoComponent } from '@shared/peticiones/cargando.component';

const PACIENCIA = 1_000;

/** Whether the router may wait for a script after this event. Other events change nothing. */
const WAITS: { [stage in EventType]?: boolean } = {
  [EventType.NavigationStart]: true,
  // The patient may be asked whether they want to leave, and then nothing is on its way.
  [EventType.GuardsCheckStart]: false,
  [EventType.GuardsCheckEnd]: true,
  [EventType.NavigationEnd]: false,
  [EventType.NavigationCancel]: false,
  [EventType.NavigationError]: false,
  [EventType.NavigationSkipped]: false,
};

/** On a slow line, tells the patient that the page they have opened is coming. Otherwise they would press again, or give up. */
@Component({
  selector: 'pagina-en-camino',
  template: `
    @if (tarda()) {
      <app-cargando suelto />
    }
  `,
  styleUrl: './pagina-en-camino.component.scss',
  imports: [CargandoComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaginaEnCaminoComponent {
  protected readonly tarda = toSignal(
    inject(Router).events.pipe(
      map(({ type }) => WAITS[type]),
      filter((waits) => waits !== undefined),
      switchMap((waits) => (waits ? timer(PACIENCIA).pipe(map(() => true)) : of(false))),
    ),
  );
}
