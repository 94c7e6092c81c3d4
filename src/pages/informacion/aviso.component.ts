import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CondicionesUsoComponent } from '@shared/legal/condiciones-uso.component';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';

@Component({
  selector: 'app-aviso',
  template: '<app-titulo-pagina /><article class="tarjeta legal"><condiciones-uso /></article>',
  imports: [CondicionesUsoComponent, TituloPaginaComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AvisoComponent {}
