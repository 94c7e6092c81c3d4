import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { AyudaEmergenteComponent } from '@shared/pantalla/ayuda-emergente.component';
import { estados } from '../estados';
import { EstadoMedicinaComponent } from './estado-medicina.component';
import { LeyendaComponent } from './leyenda.component';
import { hayDato, lineas, medio, type Dato, type Ficha } from './ficha.types';

/**
 * `<table medicinas [ficha]="pautas" [registros]="…">`: a table in which every value has its title, at the head of its column
 * or directly above it. With `papel` and `titulo`, it is the printed table, whose head and legend repeat on every sheet.
 */
@Component({
  selector: 'table[medicinas]',
  templateUrl: './tabla-medicinas.component.html',
  styleUrl: './tabla-medicinas.component.scss',
  imports: [AyudaEmergenteComponent, EstadoMedicinaComponent, LeyendaComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TablaMedicinasComponent<T> {
  readonly ficha = input.required<Ficha<T>>();
  readonly registros = input.required<readonly T[]>();
  readonly titulo = input<string>();
  /** The title above the names, if they are not medicines. */
  readonly primera = input<string>();
  readonly papel = input(false, { transform: booleanAttribute });

  private readonly medios = { tabla: medio('tabla'), papel: medio('papel') };
  protected readonly medio = computed(() => (this.papel() ? this.medios.papel : this.medios.tabla));
  protected readonly hayDato = hayDato;
  protected readonly lineas = lineas;
  protected readonly iconoEstadoPrint = (estado: number) => estados[estado]?.iconoEstadoPrint;

  protected readonly conGrupos = computed(() => this.ficha().datos.some(({ grupo }) => grupo));
  protected readonly altura = computed(() => (this.conGrupos() ? 2 : null));
  protected readonly columnas = computed(() => this.ficha().datos.length + (this.ficha().estado ? 2 : 1));
  /** The groups of neighbours with a common title. A column without a group stands alone. */
  protected readonly cabezas = computed(() => {
    const cabezas: { grupo?: string; datos: Dato<T>[] }[] = [];
    for (const dato of this.ficha().datos) {
      const ultima = cabezas.at(-1);
      if (dato.grupo && ultima?.grupo === dato.grupo) ultima.datos.push(dato);
      else cabezas.push({ grupo: dato.grupo, datos: [dato] });
    }
    return cabezas;
  });

  protected columna = (dato: Dato<T>) => (this.papel() && dato.papel) || dato.columna;
}
