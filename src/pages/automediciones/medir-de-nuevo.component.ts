/*
 * Lets a patient type new values for the measurements it is given, saves them and closes its
 * window with the result. Each given value gets its own text signal; the texts become numbers, and
 * those numbers decide whether saving is possible. The input `toma` selects the request: with a
 * reading, the values go out as a reading of today, and without one they go out as pending values.
 * Whoever opens the window receives the saved values, or 'salir' when the patient leaves by the
 * button.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { DgpsService } from '@core/api/mediciones/dgps.service';
import type { Dgp, Toma } from '@core/api/mediciones/tomas.records';
import { TomasService } from '@core/api/mediciones/tomas.service';
import { Ventana } from '@core/dialogs/dialog.types';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { GroupByPipe } from '@shared/listas/listas.pipes';
import { CampoMedicionComponent } from './campo-medicion.component';
import { DefinicionesService } from './definiciones.service';
import { EnvioTomas } from './envio-tomas';
import { HelperTomasService } from './helper-tomas.service';

/**
 * Keyed by `tipoToma`. A group whose key is missing here is still shown, but without a heading.
 */
const TITULOS: Readonly<Record<string, string>> = {
  A: t('Confirmaciones del día actual'),
  C: t('Confirmaciones de edición de toma'),
  P: t('Confirmaciones de medición pasada'),
};

/**
 * Used when the window confirms a reading that was just saved; `PENDIENTES` goes with the other
 * request.
 */
const CONFIRMACION = { titulo: t('Nueva toma'), progreso: t('Guardando...'), fallo: t('No se pudo confirmar la medición. Vuelve a intentarlo.') };
const PENDIENTES = {
  titulo: t('Valores pendientes'),
  progreso: t('Guardando...'),
  fallo: t('No se pudieron modificar las mediciones pendientes. Vuelve a intentarlo'),
};

/** The content of a window: values that the care team wants measured again. It stays open until the patient saves them or leaves. */
@Component({
  selector: 'medir-de-nuevo',
  template: `
    <p translate>Vuelve a medirte y escribe el nuevo valor.</p>
    @for (grupo of campos() | groupBy: 'tipoToma'; track grupo.key) {
      @if (titulos[grupo.key ?? '']; as titulo) {
        <h3>{{ titulo | translate }}</h3>
      }
      @for (campo of grupo.value; track campo.id) {
        <div class="aviso aviso--atencion icon-attention"><span [innerHTML]="campo.dgp.mensaje | translate"></span></div>
        <campo-medicion [id]="campo.id" [codigo]="campo.dgp.codigo" [(valor)]="campo.escrito" />
      }
    }
    <div class="acciones">
      <button type="button" data-back class="btn btn-outline-primary icon-left-open" (click)="ventana.cerrar('salir')">
        {{ (toma() ? 'Volver' : 'Salir') | translate }}
      </button>
      <button type="button" class="btn btn-default" [disabled]="!completo()" (click)="enviar()" translate>Guardar</button>
    </div>
  `,
  imports: [CampoMedicionComponent, GroupByPipe, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MedirDeNuevoComponent {
  readonly dgps = input.required<readonly Dgp[]>();
  /** The reading with the values in doubt. Without it, the values are pending from an earlier day. */
  readonly toma = input<Pick<Toma, 'created'>>();
  /** Closes with the saved values. */
  readonly ventana = inject<Ventana<readonly Dgp[] | 'salir'>>(Ventana);

  protected readonly titulos = TITULOS;
  private readonly dgpsService = inject(DgpsService);
  private readonly tomasService = inject(TomasService);
  private readonly envio = new EnvioTomas();
  private readonly helperTomas = inject(HelperTomasService);
  private readonly definiciones = inject(DefinicionesService);

  /**
   * The text signals are created inside this computed, so they live as long as `dgps` stays the
   * same. A new list builds new, empty fields and drops what was typed. The id uses the position,
   * such as `repetir-0` and `repetir-1`, so two entries with the same code still get different
   * ids.
   */
  protected readonly campos = computed(() => this.dgps().map((dgp, i) => ({ id: `repetir-${i}`, dgp, tipoToma: dgp.tipoToma, escrito: signal('') })));
  /**
   * The texts are read here and not in `campos`, so a key press recalculates the numbers without
   * rebuilding the fields.
   */
  private readonly valores = computed(() =>
    this.campos().map(({ dgp, escrito }): Dgp => ({
      ...dgp,
      value: this.definiciones.numero(dgp.codigo, this.definiciones.escrito(dgp.codigo, escrito())),
    })),
  );
  /**
   * Every field needs a text without a fault. The test is on the text and not on the number, so a
   * typed "0" counts as filled in, while an empty field blocks saving.
   */
  protected readonly completo = computed(
    () =>
      this.helperTomas.chequeaDgps(this.valores()) &&
      this.campos().every(({ dgp, escrito }) => escrito() && !this.definiciones.fallo(dgp.codigo, escrito())),
  );

  /**
   * Without a result that is still on screen, the window stays as it is and the typed texts are
   * kept.
   */
  protected async enviar(): Promise<void> {
    if (!this.completo()) return;
    const dgps = this.dgpsService.limpiaDgps(this.valores());
    const hecho = await (this.toma() ? this.setTomaRepetir(dgps) : this.modificarDgpsPendientes(dgps));
    if (hecho?.enPantalla) this.ventana.cerrar(hecho.valores);
  }

  private setTomaRepetir(dgps: Dgp[]) {
    // Sends the `created` of the first save again, because that instant identifies the reading.
    const toma = { created: this.toma()?.created, dgps: this.dgpsService.transformDgps(dgps) };
    return this.envio.guardar(this.tomasService.setTomaPacienteHoy(toma), CONFIRMACION);
  }

  private modificarDgpsPendientes(dgps: Dgp[]) {
    // Pending values go out as a list without a common `created`, since they need not belong to
    // one reading.
    return this.envio.guardar(this.tomasService.setDgpsPendientes(this.dgpsService.chequeaTipoToma(dgps)), PENDIENTES);
  }
}
