import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '../../core/texts/translate';
import { PestanaDirective, PestanasComponent } from '../../shared/pantalla/pestanas.component';
import { TituloPaginaComponent } from '../../shared/titulo-pagina.component';
import { CitasState } from './citas.state';
import { ProximasComponent } from './proximas/proximas.component';
import { VentanasCitas } from './ventanas-citas';

/** The patient's appointments: to come, to be confirmed, and past. */
@Component({
  selector: 'app-citas-list',
  templateUrl: './citas-list.component.html',
  providers: [CitasState, VentanasCitas],
  imports: [PestanaDirective, PestanasComponent, ProximasComponent, TituloPaginaComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CitasListComponent {
  protected readonly state = inject(CitasState);
}
