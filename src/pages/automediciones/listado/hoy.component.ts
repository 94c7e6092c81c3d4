import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { AppConstants } from '@core/config/app-constants';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { FormatDatePipe } from '@shared/fechas/fechas.pipes';
import { NotEmptyObjectPipe } from '@shared/listas/listas.pipes';
import { CargandoComponent } from '@shared/peticiones/cargando.component';
import { BLOQUES, NOMBRES } from '../bloques';
import { DefinicionesService } from '../definiciones.service';
import { HelperTomasService } from '../helper-tomas.service';
import { nivelDe } from '../niveles';
import { TENSIONES } from '../valores';
import { MedicionesState } from './mediciones.state';

const PRINCIPALES: readonly string[] = AppConstants.dgpsPrincipales;
const isDgpPrincipal = (codigo: string) => PRINCIPALES.includes(codigo);

/** Today's value of each kind, and its level. */
@Component({
  selector: 'mediciones-hoy',
  templateUrl: './hoy.component.html',
  styleUrl: './hoy.component.scss',
  imports: [CargandoComponent, FormatDatePipe, NotEmptyObjectPipe, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HoyComponent {
  protected readonly state = inject(MedicionesState);
  protected readonly definiciones = inject(DefinicionesService);
  private readonly helperTomas = inject(HelperTomasService);
  protected readonly currentDate = Date.now();

  /** The kinds that the app knows, and then the care team's own kinds that were measured today. */
  protected readonly bloques = computed(() => {
    const conocidos = BLOQUES.map(({ titulo, codigos, unidad }) => ({
      titulo,
      ancho: codigos.length,
      cajas: codigos.filter((codigo) => this.tieneCaja(codigo)).map((codigo) => this.caja(codigo, unidad)),
    }));
    const otros = Object.keys(this.definiciones.dgpsInfo())
      .filter((codigo) => !isDgpPrincipal(codigo) && this.dgps()[codigo])
      .map((codigo) => ({ titulo: this.definiciones.nombre(codigo), ancho: 1, cajas: [this.caja(codigo, '')] }));
    return [...conocidos, ...otros].filter(({ cajas }) => cajas.length);
  });

  private readonly dgps = computed(() => this.state.hoy.datos()?.dgps ?? {});

  /** A blood pressure always shows both values. */
  private tieneCaja = (codigo: string) => this.helperTomas.dgpsReady(TENSIONES.includes(codigo) ? TENSIONES : [codigo]);

  private caja(codigo: string, unidad: string) {
    const dgp = this.dgps()[codigo];
    const vacio = codigo === 'PESO' ? '-,-' : '---';
    return { codigo, unidad, nombre: NOMBRES[codigo], valor: this.definiciones.texto(codigo, dgp?.value) || vacio, nivel: nivelDe(dgp) };
  }
}
