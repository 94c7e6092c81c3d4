import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { DgpsService } from '@core/api/mediciones/dgps.service';
import type { Dgp, TomaPorCodigo } from '@core/api/mediciones/tomas.records';
import { TomasService } from '@core/api/mediciones/tomas.service';
import { ventanas } from '@core/dialogs/ventanas';
import { PermisosService } from '@core/session/permisos.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { FormatDatePipe } from '@shared/fechas/fechas.pipes';
import { EnvioTomas } from '../envio-tomas';
import { HelperTomasService } from '../helper-tomas.service';
import { medido } from '../valores';
import { AutomedicionesFormComponent } from './automediciones-form.component';
import { PaginaTomaComponent } from './pagina-toma.component';
import { tomaDeRuta } from './toma-de-ruta';

const EDICION = { titulo: t('Editar medición'), progreso: t('Guardando...'), fallo: t('No se pudo guardar la toma. Vuelve a intentarlo.') };
const ANULACION = { titulo: t('Anular toma'), progreso: t('Anulando...'), fallo: t('No se pudo anular la toma. Vuelve a intentarlo.') };

/** A reading of the list. For a day its values may be changed, or all of it cancelled. */
@Component({
  selector: 'app-automediciones-edicion',
  template: `
    <pagina-toma
      [subtitulo]="(modoEdicion ? 'Modifica tus mediciones' : 'Vista de medición') | translate"
      [escribiendo]="editable()"
      (guardar)="setTomaEdicion()"
    >
      <p>
        <strong translate>Fecha:</strong>
        {{ toma().created | formatDate: 'long' : true }}
      </p>
      <automediciones-form [(toma)]="toma" [editable]="editable()" [canDisable]="true" />
      @if (canDelete) {
        <button type="button" class="btn btn-outline-danger icon-cancel-circled" (click)="confirmarAnularToma()" translate>Anular toma</button>
      }
      @if (editable()) {
        <button type="submit" class="btn btn-default icon-upload" [disabled]="!puedeGuardar()" translate>Guardar</button>
      }
    </pagina-toma>
  `,
  imports: [AutomedicionesFormComponent, FormatDatePipe, PaginaTomaComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AutomedicionesEdicionComponent {
  private readonly dgpsService = inject(DgpsService);
  private readonly envio = new EnvioTomas();
  private readonly helperTomas = inject(HelperTomasService);
  private readonly ventanas = ventanas();
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);
  private readonly tomasService = inject(TomasService);

  private readonly permitido = inject(PermisosService).tiene('monitorizacion_edit');
  protected readonly modoEdicion = this.permitido && this.route.snapshot.url[0].path === 'toma-edicion';
  protected readonly editable = signal(this.modoEdicion);

  private readonly tomaOriginal = tomaDeRuta(this.helperTomas.texto);
  protected readonly toma = signal<TomaPorCodigo>({ ...this.tomaOriginal, dgps: this.dgpsService.canEditDgps(this.tomaOriginal?.dgps ?? {}) });
  private readonly dgps = computed(() => Object.values(this.toma().dgps));
  protected readonly canDelete = this.permitido && this.dgps().every(({ canEdit }) => canEdit);

  /** An emptied value is a change too, and goes out as null. */
  private readonly cambios = computed(() =>
    this.dgpsService.chequeaCambios(
      this.tomaOriginal?.dgps ?? {},
      this.dgps().filter(({ canEdit }) => canEdit),
    ),
  );
  /** Cancelling is the way to leave nothing of a reading. */
  protected readonly puedeGuardar = computed(
    () => this.cambios().length > 0 && !this.cambios().some(this.helperTomas.fallo) && this.dgps().some(({ value }) => medido(value)),
  );

  constructor() {
    if (!this.tomaOriginal) void this.router.navigateByUrl('/monitorizacion', { replaceUrl: true });
  }

  protected async setTomaEdicion(): Promise<void> {
    if (!this.puedeGuardar()) return;
    const { created } = this.toma();
    const cambiados = Object.fromEntries(this.cambios().map((dgp) => [dgp.codigo, { ...dgp, value: this.helperTomas.texto(dgp) || null }]));
    const enviados = this.dgpsService.extraeDgps({ created, dgps: cambiados });
    const hecho = await this.envio.guardar(this.tomasService.modificarTomaPaciente(enviados), EDICION);
    if (!hecho?.enPantalla) return;
    const guardada = hecho.respuesta;
    // The reply has an id only where it asks for another measurement; to cancel the reading all of them are needed.
    const dgps = { ...this.toma().dgps };
    for (const [codigo, dgp] of Object.entries(guardada.dgps)) dgps[codigo] = { ...dgps[codigo], ...dgp, id: dgps[codigo]?.id ?? dgp.id };
    this.toma.update((toma) => ({ ...toma, dgps: this.helperTomas.conMensajes(dgps) }));
    this.editable.set(false);
    this.helperTomas.scrollDgps();
    if (this.dgpsService.repetirMedicion(guardada) && (await this.envio.informar(guardada.dgps))) this.volver();
  }

  protected async confirmarAnularToma(): Promise<void> {
    const respuesta = await this.ventanas.preguntar(t('¿Estás seguro de anular la toma?'), {
      titulo: t('Anular toma'),
      tipo: 'danger',
      respuestas: { no: t('Mantener toma'), si: t('Anular toma') },
    });
    if (respuesta === 'si') await this.anularToma();
  }

  private async anularToma(): Promise<void> {
    const { created } = this.toma();
    const dgps = this.dgps()
      .filter(({ id, value }) => id && value != null)
      .map(({ id, codigo, value, updated }): Dgp => ({ id, codigo, value, updated, created }));
    const hecho = await this.envio.enviar(this.tomasService.anularTomaPaciente(dgps), ANULACION);
    if (hecho?.enPantalla) this.volver();
    else if (hecho) void this.envio.avisar(t('La toma se ha anulado.'), { tipo: 'info' });
  }

  private volver = () => void this.router.navigateByUrl('/monitorizacion');
}
