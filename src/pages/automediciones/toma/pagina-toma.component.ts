import { ChangeDetectionStrategy, Component, inject, input, output, ViewEncapsulation } from '@angular/core';
import { RouterLink } from '@angular/router';
import { UnsentData } from '@core/dialogs/unsent-data';
import { RETURN } from '@core/routing/return-to-page';
import { GlobalService } from '@core/session/global.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { CargandoComponent } from '@shared/peticiones/cargando.component';
import { AutomedicionesFormComponent } from './automediciones-form.component';
import { ResultadoTomaComponent } from './resultado-toma.component';
import { TomaState } from './toma.state';

/**
 * A page with one reading: a short instruction, and then either the fields or the result. The page around it adds the day and
 * the buttons at the bottom.
 */
@Component({
  selector: 'pagina-toma',
  template: `
    <h1 class="titulo-pagina" translate>Automediciones</h1>
    <h2 id="dgps-titulo">{{ state.guardada() ? ('La medición se ha guardado.' | translate) : subtitulo() }}</h2>
    @if (state.editable()) {
      <p translate>Si no dispones de un dato en este momento, puedes volver más tarde para rellenarlo.</p>
      @if (recuperada()) {
        <p class="aviso aviso--atencion icon-attention" translate>
          Hemos recuperado los valores que no llegaste a guardar. Revísalos antes de guardarlos.
        </p>
      }
    }
    <!-- Gets the focus once a reading is saved: a screen reader then says that it was saved, and reads the result. -->
    <form
      class="tarjeta"
      id="dgps"
      tabindex="-1"
      novalidate
      aria-labelledby="dgps-titulo"
      aria-describedby="dgps-resultado"
      (submit)="$event.preventDefault(); guardar.emit()"
    >
      @if (paciente(); as paciente) {
        <p>
          <strong translate>Paciente:</strong>
          {{ paciente }}
        </p>
      }
      <ng-content />
      @if (state.definiciones.estado() === 'cargando') {
        <app-cargando />
      } @else if (state.definiciones.estado() === 'fallida') {
        <p class="aviso aviso--error">{{ state.falloDefiniciones | translate }}</p>
      } @else if (state.sinNada()) {
        <p class="vacio icon-gauge" translate>Tu equipo de salud no te ha pedido que midas nada</p>
      } @else if (state.editable()) {
        <automediciones-form [(escrito)]="state.escrito" [toma]="state.toma()" [canDisable]="canDisable()" />
      } @else {
        <resultado-toma id="dgps-resultado" [toma]="state.toma()" />
      }
      <div class="acciones">
        <a
          class="btn btn-outline-primary icon-left-open"
          routerLink="/monitorizacion"
          replaceUrl
          [info]="state.guardada() ? null : RETURN"
          (click)="sinGuardar()"
        >
          {{ (state.editable() ? 'Volver sin guardar' : 'Volver') | translate }}
        </a>
        <ng-content select="button" />
      </div>
    </form>
  `,
  styleUrl: './pagina-toma.component.scss',
  imports: [AutomedicionesFormComponent, CargandoComponent, ResultadoTomaComponent, RouterLink, TranslateDirective, TranslatePipe],
  // These styles also apply to the blocks of the form and of the result.
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaginaTomaComponent {
  readonly subtitulo = input.required<string>();
  /** Passed on to the form. */
  readonly canDisable = input(false);
  /** True when the values come from an earlier visit. */
  readonly recuperada = input(false);
  readonly guardar = output();
  readonly volver = output();

  protected readonly state = inject(TomaState);
  /** Several people may use one phone, and each must see whose values these are. */
  protected readonly paciente = inject(GlobalService).nombreCompleto;
  protected readonly RETURN = RETURN;
  private readonly unsentData = inject(UnsentData);

  /** The link itself says that nothing is saved, so the patient is not asked again. */
  protected sinGuardar(): void {
    this.unsentData.forget();
    this.volver.emit();
  }
}
