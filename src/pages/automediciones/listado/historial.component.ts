import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { DateTimeZonePipe, FormatDatePipe } from '@shared/fechas/fechas.pipes';
import { PaginadorComponent } from '@shared/listas/paginador.component';
import { BreakpointService } from '@shared/pantalla/breakpoint.service';
import { CarruselComponent } from '@shared/pantalla/carrusel.component';
import { CargandoComponent } from '@shared/peticiones/cargando.component';
import { BLOQUES, type Bloque } from '../bloques';
import { DefinicionesService } from '../definiciones.service';
import { HelperTomasService } from '../helper-tomas.service';
import type { TomaListada } from './historial';
import { MedicionesState } from './mediciones.state';

/** Earlier readings: a table, and on a phone cards to swipe through. */
@Component({
  selector: 'mediciones-historial',
  templateUrl: './historial.component.html',
  styleUrl: './historial.component.scss',
  imports: [
    CargandoComponent,
    CarruselComponent,
    DateTimeZonePipe,
    FormatDatePipe,
    NgTemplateOutlet,
    PaginadorComponent,
    TranslateDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HistorialComponent {
  protected readonly state = inject(MedicionesState);
  protected readonly historial = this.state.historial;
  protected readonly isXS = inject(BreakpointService).isXS;
  private readonly definiciones = inject(DefinicionesService);
  private readonly helperTomas = inject(HelperTomasService);

  protected readonly columnas = computed(() => BLOQUES.filter(({ codigos }) => this.helperTomas.dgpsReady(codigos)));

  /** Every kind has its place, also if it was not measured: "150 / --- mmHg". */
  protected valores({ dgps }: TomaListada, { codigos, separador, unidad }: Bloque): string {
    return `${codigos.map((codigo) => this.definiciones.texto(codigo, dgps[codigo]?.value) || '---').join(separador)} ${unidad}`;
  }

  protected clase({ dgps }: TomaListada, { codigos }: Bloque): string {
    return codigos.some((codigo) => dgps[codigo]) ? '' : 'sin-medir';
  }
}
