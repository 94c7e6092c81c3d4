/*
 * Puts together the appointments page and holds no logic of its own. Listing CitasState in the
 * component's providers gives each instance of the page a fresh state, which Angular destroys with
 * the page. The tabs and cards below it inject that same instance, so a change made in one shows
 * in the others.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { PestanaDirective, PestanasComponent } from '@shared/pantalla/pestanas.component';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { HechoComponent } from '@shared/peticiones/hecho.component';
import { AnterioresComponent } from './anteriores/anteriores.component';
import { CitasState } from './citas.state';
import { LateralComponent } from './lateral.component';
import { PendientesComponent } from './pendientes.component';
import { ProximasComponent } from './proximas/proximas.component';

/** The patient's appointments: upcoming ones, those to confirm, and past ones. */
@Component({
  selector: 'app-citas-list',
  templateUrl: './citas-list.component.html',
  providers: [CitasState],
  imports: [
    AnterioresComponent,
    HechoComponent,
    LateralComponent,
    PendientesComponent,
    PestanaDirective,
    PestanasComponent,
    ProximasComponent,
    TituloPaginaComponent,
    TranslateDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CitasListComponent {
  /**
   * Resolves to the instance from this component's own providers. It is protected because the
   * template reads it, while other classes cannot reach it through the component.
   */
  protected readonly state = inject(CitasState);
}
