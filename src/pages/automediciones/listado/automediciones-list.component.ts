import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { AvisosHoyComponent } from './avisos-hoy.component';
import { HistorialComponent } from './historial.component';
import { HoyComponent } from './hoy.component';
import { MedicionesState } from './mediciones.state';

/** What a patient measures at home: today, and on earlier days. */
@Component({
  selector: 'app-automediciones-list',
  template: `
    <app-titulo-pagina />
    <mediciones-hoy />
    <avisos-hoy />
    <mediciones-historial />
  `,
  providers: [MedicionesState],
  imports: [AvisosHoyComponent, HistorialComponent, HoyComponent, TituloPaginaComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AutomedicionesListComponent {}
