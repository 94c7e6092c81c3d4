import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { TomaPorCodigo } from '@core/api/mediciones/tomas.records';
import { TranslatePipe } from '@core/texts/translate';
import { BLOQUES_TOMA, type Bloque } from '../bloques';
import { DefinicionesService } from '../definiciones.service';
import { HelperTomasService } from '../helper-tomas.service';
import { gravedadDe, nivelDe } from '../niveles';

/** The result of a stored reading. Each block has a title, the values, and below them the care team's answers. */
@Component({
  selector: 'resultado-toma',
  template: `
    @for (bloque of bloques(); track bloque.codigos) {
      <section class="bloque-toma">
        <h3 class="bloque-toma__titulo">{{ bloque.agrupado ? (bloque.titulo | translate) : definiciones.nombre(bloque.codigos[0]) }}</h3>
        <div class="bloque-toma__valores">
          @for (dgp of bloque.dgps; track dgp.codigo) {
            @let nivel = nivelDe(dgp);
            <p class="medida" [class.medida--respondida]="bloque.alarmas.includes(dgp)">
              @if (bloque.agrupado) {
                <span class="medida__nombre">{{ definiciones.nombre(dgp.codigo) }}</span>
              }
              <strong>{{ definiciones.texto(dgp.codigo, dgp.value) }} {{ bloque.unidad }}</strong>
              @if (nivel) {
                <span [class]="nivel.etiqueta">{{ nivel.palabra | translate }}</span>
              }
            </p>
            @if (nivel && bloque.alarmas.includes(dgp)) {
              <div [class]="nivel.aviso"><span [innerHTML]="dgp.mensaje | translate"></span></div>
            }
          }
          @if (bloque.normal; as dgp) {
            <div [class]="nivelDe(dgp)?.aviso ?? 'aviso'"><span [innerHTML]="dgp.mensaje | translate"></span></div>
          }
        </div>
      </section>
    }
  `,
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ResultadoTomaComponent {
  readonly toma = input.required<TomaPorCodigo>();

  private readonly helperTomas = inject(HelperTomasService);
  protected readonly definiciones = inject(DefinicionesService);
  protected readonly nivelDe = nivelDe;

  /** Blocks with values out of range come first, so that the patient sees an alarm at once. */
  protected readonly bloques = computed(() =>
    BLOQUES_TOMA.map((bloque) => this.leer(bloque))
      .filter(({ dgps }) => dgps.length)
      .sort((a, b) => b.gravedad - a.gravedad),
  );

  private leer(bloque: Bloque) {
    const dgps = bloque.codigos
      .filter((codigo) => this.helperTomas.dgpsReady([codigo]))
      .map((codigo) => this.toma().dgps[codigo])
      .filter((dgp) => dgp?.value != null);
    const gravedad = Math.max(0, ...dgps.map(gravedadDe));
    // The weight shows only its level, without an answer.
    const respondidos = dgps.filter(({ codigo, mensaje }) => mensaje && codigo !== 'PESO');
    return {
      ...bloque,
      agrupado: bloque.codigos.length > 1,
      dgps,
      gravedad,
      // Every value out of range shows its answer. If there is none, one sentence for the block is enough.
      alarmas: respondidos.filter(gravedadDe),
      normal: gravedad ? undefined : respondidos.at(0),
    };
  }
}
