/*
 * Renders the shared page title and nothing else, with no data or state of its own.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TituloPaginaComponent } from '../../shared/titulo-pagina.component';

@Component({
  selector: 'app-incapacidades',
  template: '<app-titulo-pagina />',
  imports: [TituloPaginaComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IncapacidadesComponent {}
