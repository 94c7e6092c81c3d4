import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { DgpsService } from '@core/api/mediciones/dgps.service';
import type { Dgp, TomaPorCodigo } from '@core/api/mediciones/tomas.records';
import { TomasService } from '@core/api/mediciones/tomas.service';
import { ventanas } from '@core/dialogs/ventanas';
import { RangosService } from '@shared/mediciones/rangos.service';
import { PermisosService } from '@core/session/permisos.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { FormatDatePipe } from '@shared/fechas/fechas.pipes';
import { DefinicionesService } from '../definiciones.service';
import { HelperTomasService } from '../helper-tomas.service';
import { PaginaTomaComponent } from './pagina-toma.component';
import { TomaState } from './toma.state';

const EDICION = { titulo: t('Editar medición'), progreso: t('Guardando...'), fallo: t('No se pudo guardar la toma. Vuelve a intentarlo.') };
const ANULACION = { titulo: t('Anular toma'), progreso: t('Anulando...'), fallo: t('No se pudo anular la toma. Vuelve a intentarlo.') };

/** A reading of the list. For one day, the patient can change its values or cancel it. */
@Component({
  selector: 'app-automediciones-edicion',
  template: `
    <pagina-toma
      [subtitulo]="(modoEdicion ? 'Modifica tus mediciones' : 'Vista de medición') | translate"
      [canDisable]="true"
      (guardar)="setTomaEdicion()"
    >
      <p>
        <strong translate>Fecha:</strong>
        {{ state.toma().created | formatDate: 'long' : true }}
      </p>
      @if (canDelete) {
        <button type="button" class="btn btn-outline-danger icon-cancel-circled" (click)="confirmarAnularToma()" translate>Anular toma</button>
      }
      @if (state.editable()) {
        <button type="submit" class="btn btn-default icon-upload" [disabled]="!corregida()" translate>Guardar</button>
      }
    </pagina-toma>
  `,
  providers: [TomaState],
  imports: [FormatDatePipe, PaginaTomaComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AutomedicionesEdicionComponent {
  private readonly definiciones = inject(DefinicionesService);
  private readonly dgpsService = inject(DgpsService);
  private readonly helperTomas = inject(HelperTomasService);
  private readonly ventanas = ventanas();
  private readonly rangosService = inject(RangosService);
  private readonly router = inject(Router);
  private readonly tomasService = inject(TomasService);
  protected readonly state = inject(TomaState);

  private readonly permitido = inject(PermisosService).tiene('monitorizacion_edit');
  protected readonly modoEdicion = this.permitido && inject(ActivatedRoute).snapshot.url[0].path === 'toma-edicion';

  /** The reading comes from the list. Undefined when the patient opens the page in another way. */
  private readonly tomaOriginal = this.router.currentNavigation()?.extras.info as TomaPorCodigo | undefined;
  private readonly originales = this.dgpsService.canEditDgps(structuredClone(this.tomaOriginal?.dgps ?? {}));
  protected readonly canDelete = this.permitido && Object.values(this.originales).every(({ canEdit }) => canEdit);

  /**
   * The changed values. Old and new values are both rounded, so that a value that the patient has not touched counts as
   * unchanged. An emptied value counts as changed, and is sent as null.
   */
  private readonly cambios = computed(() => {
    const previos = this.enNumeros(({ value }) => value);
    const abiertos = Object.values(this.escritos()).filter(({ canEdit }) => canEdit);
    return this.dgpsService.chequeaCambios(previos, this.dgpsService.limpiaDgps(abiertos));
  });
  private readonly escritos = computed(() => this.enNumeros(({ codigo }) => this.definiciones.escrito(codigo, this.state.escrito()[codigo])));
  /** True when something has changed and at least one value is left. To remove all values, the patient cancels the reading. */
  protected readonly corregida = computed(() => this.cambios().length > 0 && this.helperTomas.chequeaToma({ dgps: this.escritos() }));

  constructor() {
    if (this.tomaOriginal) this.state.abrir({ ...this.tomaOriginal, dgps: this.originales }, this.modoEdicion);
    else void this.router.navigateByUrl('/monitorizacion', { replaceUrl: true });
  }

  protected async setTomaEdicion(): Promise<void> {
    if (!this.corregida() || !this.state.comprobar()) return;
    const toma = this.state.toma();
    const enviados = this.dgpsService.extraeDgps({ created: toma.created, dgps: this.dgpsService.transformDgps(this.cambios()) });
    const hecho = await this.state.envio.guardar(this.tomasService.modificarTomaPaciente(enviados), EDICION);
    if (!hecho?.enPantalla) return;
    // The care team's answer to the old value does not hold for the new one.
    const dgps = { ...toma.dgps, ...this.dgpsService.transformDgps(enviados) };
    // The reply has ids only for values to measure again. The other ids come from the old reading: cancelling it needs them all.
    for (const dgp of Object.values(hecho.respuesta.dgps)) dgps[dgp.codigo] = { ...dgps[dgp.codigo], ...dgp, id: dgps[dgp.codigo]?.id ?? dgp.id };
    this.state.mostrar({ ...toma, dgps: this.rangosService.setMensajes(dgps, true) });
    await this.state.informarDudas(hecho.respuesta);
  }

  protected async confirmarAnularToma(): Promise<void> {
    const respuesta = await this.ventanas.preguntar(t('¿Estás seguro de anular la toma?'), {
      titulo: t('Anular toma'),
      tipo: 'danger',
      respuestas: { no: t('Mantener toma'), si: t('Anular toma') },
    });
    if (respuesta === 'si') await this.anularToma();
  }

  /** Cancels the reading that the server has, whatever the fields say. */
  private async anularToma(): Promise<void> {
    const { created, dgps } = this.state.toma();
    const anulados = Object.values(dgps)
      .filter(({ id }) => id)
      .map((dgp): Dgp => ({ ...dgp, created, canEdit: undefined, idMensaje: undefined }));
    const hecho = await this.state.envio.enviar(this.tomasService.anularTomaPaciente(anulados), ANULACION);
    if (hecho?.enPantalla) this.state.volver();
    else if (hecho) void this.state.envio.avisar(t('La toma se ha anulado.'), { tipo: 'info' });
  }

  private enNumeros(valor: (dgp: Dgp) => Dgp['value']) {
    const dgps = Object.values(this.originales).map((dgp): Dgp => ({ ...dgp, value: this.definiciones.numero(dgp.codigo, valor(dgp)) }));
    return this.dgpsService.transformDgps(dgps);
  }
}
