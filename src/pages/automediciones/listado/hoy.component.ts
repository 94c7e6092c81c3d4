import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { FormatDatePipe } from '@shared/fechas/fechas.pipes';
import { CargandoComponent } from '@shared/peticiones/cargando.component';
import { BLOQUES, NOMBRES } from '../clases';
import { HelperTomasService } from '../helper-tomas.service';
import { MedicionesState } from './mediciones.state';

/** Today's value of each kind, and how it stands. */
@Component({
  selector: 'mediciones-hoy',
  templateUrl: './hoy.component.html',
  styleUrl: './hoy.component.scss',
  imports: [CargandoComponent, FormatDatePipe, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HoyComponent {
  protected readonly state = inject(MedicionesState);
  private readonly helperTomas = inject(HelperTomasService);
  protected readonly currentDate = Date.now();
  protected readonly hayDefiniciones = computed(() => Object.keys(this.helperTomas.dgpsInfo()).length > 0);

  /** The kinds that the app knows, then those of the care team's own that were measured today. */
  protected readonly bloques = computed(() => {
    const conocidos = BLOQUES.map(({ titulo, codigos, unidad }) => ({
      titulo,
      ancho: codigos.length,
      cajas: codigos.filter((codigo) => this.helperTomas.dgpsReady([codigo])).map((codigo) => this.caja(codigo, unidad)),
    }));
    const principales = BLOQUES.flatMap(({ codigos }) => codigos);
    const otros = Object.keys(this.helperTomas.dgpsInfo())
      .filter((codigo) => !principales.includes(codigo) && this.dgps()[codigo])
      .map((codigo) => ({ titulo: this.helperTomas.nombre(codigo), ancho: 1, cajas: [this.caja(codigo, '')] }));
    return [...conocidos, ...otros].filter(({ cajas }) => cajas.length);
  });

  private readonly dgps = computed(() => this.state.hoy.datos()?.dgps ?? {});

  private caja(codigo: string, unidad: string) {
    const dgp = this.dgps()[codigo];
    const vacio = codigo === 'PESO' ? '-,-' : '---';
    return { codigo, unidad, nombre: NOMBRES[codigo], valor: dgp ? this.helperTomas.texto(dgp) : vacio, nivel: this.helperTomas.nivel(dgp) };
  }
}
