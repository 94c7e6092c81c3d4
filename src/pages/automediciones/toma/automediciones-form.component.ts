import { ChangeDetectionStrategy, Component, computed, inject, input, model } from '@angular/core';
import type { Dgp, TomaPorCodigo } from '@core/api/mediciones/tomas.records';
import { ventanas } from '@core/dialogs/ventanas';
import { TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { carga } from '@shared/peticiones/carga';
import { CargandoComponent } from '@shared/peticiones/cargando.component';
import { CampoMedicionComponent } from '../campo-medicion.component';
import { BLOQUES, type Bloque } from '../clases';
import { HelperTomasService } from '../helper-tomas.service';

/** The weight comes last, and is answered by its level alone. */
const esPeso = ({ codigos }: Bloque) => codigos[0] === 'PESO';
const ORDEN = BLOQUES.toSorted((a, b) => Number(esPeso(a)) - Number(esPeso(b)));

/** The values of a reading: a field for what may be typed, and beside the rest how it stands. */
@Component({
  selector: 'automediciones-form',
  templateUrl: './automediciones-form.component.html',
  styleUrl: './automediciones-form.component.scss',
  imports: [CampoMedicionComponent, CargandoComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AutomedicionesFormComponent {
  readonly toma = model.required<TomaPorCodigo>();
  readonly editable = input.required<boolean>();
  /** Of a stored reading only values with `canEdit` can be typed. */
  readonly canDisable = input(false);

  private readonly ventanas = ventanas();
  protected readonly helperTomas = inject(HelperTomasService);

  protected readonly falloDefiniciones = t('No se pudieron cargar las mediciones que tienes pendientes. Inténtalo más tarde.');
  /** The kinds to measure; they are there already when the patient comes from the list. */
  protected readonly definiciones = carga(
    () => this.helperTomas.getDatosDgps(),
    () => this.ventanas.avisar(this.falloDefiniciones),
  );

  /** What is only read begins with what is out of range: nobody has to look for an alarm. */
  protected readonly bloques = computed(() => {
    const bloques = ORDEN.map((bloque) => this.mostrar(bloque)).filter(({ medidas }) => medidas.length);
    return this.editable() ? bloques : bloques.sort((a, b) => b.gravedad - a.gravedad);
  });

  private mostrar(bloque: Bloque) {
    const medidas = bloque.codigos
      .filter((codigo) => this.helperTomas.dgpsReady([codigo]))
      .map((codigo) => ({ codigo, dgp: this.toma().dgps[codigo] as Dgp | undefined, abierto: this.abierto(codigo), nivel: this.nivel(codigo) }))
      .filter(({ dgp, abierto }) => abierto || dgp?.value != null);
    const respuestas = medidas.filter(({ dgp }) => dgp?.mensaje && !esPeso(bloque));
    const alarmas = respuestas.filter(({ nivel }) => nivel?.gravedad);
    return {
      ...bloque,
      medidas,
      gravedad: Math.max(0, ...medidas.map(({ nivel }) => nivel?.gravedad ?? 0)),
      // All that is out of range has its say. When nothing is, one sentence is enough.
      respuestas: alarmas.length ? alarmas : respuestas.slice(0, 1),
    };
  }

  private readonly nivel = (codigo: string) => this.helperTomas.nivel(this.toma().dgps[codigo]);

  private abierto(codigo: string): boolean {
    return this.editable() && (!this.canDisable() || !!this.toma().dgps[codigo]?.canEdit);
  }

  /** What was said of the former value says nothing of the new one. */
  protected escribir(codigo: string, value: Dgp['value']): void {
    const { id, updated, canEdit } = this.toma().dgps[codigo] ?? {};
    this.toma.update((toma) => ({ ...toma, dgps: { ...toma.dgps, [codigo]: { id, codigo, value, updated, canEdit } } }));
  }
}
