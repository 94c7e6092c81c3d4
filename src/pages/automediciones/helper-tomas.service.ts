import { afterNextRender, computed, inject, Injectable, Injector, type DestroyRef } from '@angular/core';
import { of, tap, type Observable } from 'rxjs';
import { DgpsService } from '@core/api/mediciones/dgps.service';
import { RangosService } from '@core/models/rangos.service';
import type { Dgp, DgpInfo, DgpsPorCodigo } from '@core/api/mediciones/tomas.records';
import { NotificacionesHoyModelService } from '@core/models/notificaciones-hoy-model.service';
import { html } from '@core/dialogs/dialog.types';
import { ModalDialogService, type DialogRef, type ModalDialogButton } from '@core/dialogs/modal-dialog.service';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { EnvioService, type TextosEnvio } from '@shared/peticiones/envio.service';
import { scrollToElement } from '@shared/pantalla/desplazar';
import { NIVELES } from './clases';
import { falloValor, medido, redondear } from './valores';

/** What the pages of this feature share: the kinds that this patient measures, and saving with the care team's answers. */
@Injectable({ providedIn: 'root' })
export class HelperTomasService {
  private readonly dgpsService = inject(DgpsService);
  private readonly envioService = inject(EnvioService);
  private readonly globalService = inject(GlobalService);
  private readonly i18nService = inject(I18nService);
  private readonly injector = inject(Injector);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly notificacionesHoyModelService = inject(NotificacionesHoyModelService);
  private readonly rangosService = inject(RangosService);

  /** By their code. */
  readonly dgpsInfo = computed((): Partial<Record<string, DgpInfo>> => this.globalService.globalData().dgps);

  /** Asks the server once a patient. */
  getDatosDgps(): Observable<unknown> {
    if (Object.keys(this.dgpsInfo()).length) return of(this.dgpsInfo());
    return this.dgpsService.getDatosDgps().pipe(tap((dgps) => this.globalService.cambiar({ dgps })));
  }

  /** Whether the patient measures at least one of these kinds. */
  dgpsReady = (codigos: readonly string[]) => codigos.some((codigo) => codigo in this.dgpsInfo());

  nombre = (codigo: string) => this.i18nService.elegir(this.dgpsInfo()[codigo]?.nombre) || codigo;
  texto = ({ codigo, value }: Dgp) => redondear(value, this.dgpsInfo()[codigo!]);
  fallo = ({ codigo, value }: Dgp) => falloValor(value, this.dgpsInfo()[codigo!]);

  /** Something was measured, and nothing is wrong. */
  chequeaDgps = (dgps: readonly Dgp[]) => dgps.some(({ value }) => medido(value)) && !dgps.some((dgp) => this.fallo(dgp));

  /** A value without a level was not judged yet. */
  nivel = (dgp: Dgp | undefined) => (dgp?.tipoAlarma === undefined ? null : NIVELES[this.rangosService.getTipoAlarma(dgp.tipoAlarma)]);

  /**
   * Saves values, and gives them back with the care team's answers; null when that failed.
   * Whoever has left the page by then still reads what is out of range.
   */
  async guardar<T extends { dgps: Dgp[] }>(
    peticion: Observable<T>,
    textos: TextosEnvio,
    pagina: DestroyRef,
  ): Promise<(Omit<T, 'dgps'> & { dgps: DgpsPorCodigo }) | null> {
    let guardada: T | undefined;
    const hecho = await this.envioService.enviar(peticion.pipe(tap((toma) => (guardada = toma))), textos);
    if (!hecho || !guardada) return null;
    // The care team may have written about these values.
    this.notificacionesHoyModelService.deleteNotificaciones();
    const dgps = this.conMensajes(this.dgpsService.transformDgps(guardada.dgps));
    if (pagina.destroyed) void this.avisarAlarmas(Object.values(dgps));
    return { ...guardada, dgps };
  }

  conMensajes = <T extends Dgp[] | DgpsPorCodigo>(dgps: T): T => this.rangosService.setMensajes(dgps, true);

  /** Resolves when the patient has read it. */
  async avisarAlarmas(dgps: readonly Dgp[]): Promise<void> {
    const alarmas = dgps.filter((dgp) => this.nivel(dgp)?.gravedad);
    if (alarmas.length) await this.informar(alarmas).closed;
  }

  /** The care team's answers to these values. */
  informar(dgps: readonly Dgp[], ...botones: ModalDialogButton[]): DialogRef {
    const mensajes = dgps.map((dgp) => {
      const { aviso, palabra } = this.nivel(dgp) ?? NIVELES.check;
      const texto = dgp.mensaje ? this.i18nService.traducir(dgp.mensaje) : `${this.nombre(dgp.codigo!)}: ${this.i18nService.instant(palabra)}`;
      return `<div class="${aviso}">${texto}</div>`;
    });
    return this.modalDialogService.openDialog(html(mensajes.join('')), t('Información de la medición'), 'default', botones);
  }

  /** Brings the reading into view, and tells a screen reader that it has changed. */
  scrollDgps(): void {
    const mostrar = () => {
      const dgps = document.getElementById('dgps');
      dgps?.focus({ preventScroll: true });
      if (dgps) scrollToElement(dgps);
    };
    afterNextRender(mostrar, { injector: this.injector });
  }
}
