import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';

@Component({
  selector: 'app-coronavirus-certificados',
  template: '<app-titulo-pagina />',
  imports: [TituloPaginaComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CoronavirusCertificadosComponent {}
