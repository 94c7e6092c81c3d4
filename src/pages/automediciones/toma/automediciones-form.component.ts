import { ChangeDetectionStrategy, Component, computed, inject, input, model } from '@angular/core';
import type { TomaPorCodigo } from '@core/api/mediciones/tomas.records';
import { TranslatePipe } from '@core/texts/translate';
import { BLOQUES_TOMA } from '../bloques';
import { CampoMedicionComponent } from '../campo-medicion.component';
import { HelperTomasService } from '../helper-tomas.service';
import type { Escrito } from '../valores';

/** The fields of a reading, with a block for each kind or group of kinds. A kind alone in its block uses its label as the title. */
@Component({
  selector: 'automediciones-form',
  template: `
    @for (bloque of bloques(); track bloque.titulo) {
      <fieldset class="bloque-toma" [class.bloque-toma--solo]="bloque.codigos.length === 1">
        @if (bloque.codigos.length > 1) {
          <legend class="bloque-toma__titulo">{{ bloque.titulo | translate }}</legend>
        }
        <div class="bloque-toma__valores">
          @for (codigo of bloque.campos; track codigo) {
            <campo-medicion
              [id]="'dgp-' + codigo"
              [codigo]="codigo"
              [bloqueado]="canDisable() && !toma().dgps[codigo].canEdit"
              [valor]="escrito()[codigo] ?? ''"
              (valorChange)="escribir(codigo, $event)"
            />
          }
        </div>
      </fieldset>
    }
  `,
  imports: [CampoMedicionComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AutomedicionesFormComponent {
  readonly escrito = model.required<Escrito>();
  readonly toma = input.required<TomaPorCodigo>();
  /** True for a stored reading. It shows only fields with values, and the patient can type only in those with `canEdit`. */
  readonly canDisable = input(false);

  private readonly helperTomas = inject(HelperTomasService);

  protected readonly bloques = computed(() =>
    BLOQUES_TOMA.map((bloque) => ({ ...bloque, campos: bloque.codigos.filter(this.tieneCampo) })).filter(({ campos }) => campos.length),
  );

  private readonly tieneCampo = (codigo: string) => this.helperTomas.dgpsReady([codigo]) && (!this.canDisable() || codigo in this.toma().dgps);

  protected escribir(codigo: string, texto: string): void {
    this.escrito.update((escrito) => ({ ...escrito, [codigo]: texto }));
  }
}
