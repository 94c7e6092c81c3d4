import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal } from '@angular/core';
import type { Dgp } from '@core/api/mediciones/tomas.records';
import { ModalDialogComponent } from '@core/dialogs/modal-dialog.component';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { GroupByPipe } from '@shared/listas/listas.pipes';
import { CampoMedicionComponent } from './campo-medicion.component';
import { HelperTomasService } from './helper-tomas.service';
import { leerNumero } from './valores';

const TITULOS: Readonly<Record<string, string>> = {
  A: t('Confirmaciones del día actual'),
  C: t('Confirmaciones de edición de toma'),
  P: t('Confirmaciones de medición pasada'),
};

/** Content of a window: values that the care team wants to have measured again. It stays until they are saved, or the patient leaves it. */
@Component({
  selector: 'medir-de-nuevo',
  template: `
    @for (grupo of valores() | groupBy: 'tipoToma'; track grupo.key) {
      @if (titulos[grupo.key ?? '']; as titulo) {
        <h3>{{ titulo | translate }}</h3>
      }
      @for (dgp of grupo.value; track dgp.id) {
        <div class="aviso aviso--atencion icon-attention"><span [innerHTML]="dgp.mensaje | translate"></span></div>
        <campo-medicion [id]="'dgp-' + dgp.id" [codigo]="dgp.codigo!" [valor]="dgp.value" (valorChange)="escribir(dgp, $event)" />
      }
    }
    <div class="acciones">
      <button type="button" class="btn btn-outline-primary icon-left-open" (click)="dejar()">{{ salir() | translate }}</button>
      <button type="button" class="btn btn-default" [disabled]="!completo()" (click)="enviar()" translate>Guardar</button>
    </div>
  `,
  imports: [CampoMedicionComponent, GroupByPipe, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MedirDeNuevoComponent {
  readonly dgps = input.required<readonly Dgp[]>();
  /** True when they are saved. */
  readonly guardar = input.required<(dgps: Dgp[]) => Promise<boolean>>();
  /** The button that leaves them as they are, and what follows. */
  readonly salir = input.required<string>();
  readonly alSalir = input<() => void>();

  protected readonly titulos = TITULOS;
  private readonly dialogo = inject(ModalDialogComponent);
  private readonly helperTomas = inject(HelperTomasService);
  protected readonly valores = linkedSignal(() => this.dgps());
  protected readonly completo = computed(
    () => this.helperTomas.chequeaDgps(this.valores()) && this.valores().every(({ value }) => leerNumero(value) != null),
  );

  protected escribir({ id }: Dgp, value: Dgp['value']): void {
    this.valores.update((dgps) => dgps.map((dgp) => (dgp.id === id ? { ...dgp, value } : dgp)));
  }

  protected async enviar(): Promise<void> {
    if (!this.completo()) return;
    const dgps = this.valores().map((dgp) => ({ ...dgp, value: this.helperTomas.texto(dgp) }));
    if (await this.guardar()(dgps)) this.dialogo.end();
  }

  protected dejar(): void {
    this.dialogo.end();
    this.alSalir()?.();
  }
}
