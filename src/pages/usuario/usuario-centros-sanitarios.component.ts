import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TituloPaginaComponent } from '../../shared/titulo-pagina.component';

@Component({
  selector: 'app-usuario-centros-sanitarios',
  template: '<app-titulo-pagina />',
  imports: [TituloPaginaComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UsuarioCentrosSanitariosComponent {}
