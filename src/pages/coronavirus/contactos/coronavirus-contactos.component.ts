import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';

@Component({
  selector: 'app-coronavirus-contactos',
  template: '<app-titulo-pagina />',
  imports: [TituloPaginaComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CoronavirusContactosComponent {}
