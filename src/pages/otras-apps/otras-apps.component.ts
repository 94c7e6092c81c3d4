import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslateDirective } from '@core/texts/translate';
import { OtrasAppsListComponent } from '@shared/otras-apps/otras-apps-list.component';

/** The health service's other apps. This is also the first page of the public site. */
@Component({
  selector: 'app-otras-apps',
  template: `
    <h1 class="titulo-pagina" translate>Otras Apps del SOS-K</h1>
    <otras-apps-list />
  `,
  imports: [OtrasAppsListComponent, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OtrasAppsComponent {}
