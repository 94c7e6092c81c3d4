/*
 * Lists events with an outbreak, records whether the patient attended, and leads on to booking a
 * PCR test where the event asks for one. A yes or no goes through asistenciaEvento; a later
 * booking goes through pedirCita. Both get the test from pruebaPCR and hand it to
 * seleccionCitaPCR, which opens the appointment page. The value of isCertCNC decides whether the
 * patient's own appointments can be consulted or cancelled there.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { catchError, defaultIfEmpty, forkJoin, of, timeout, type Observable } from 'rxjs';
import type { Cita } from '@core/api/citas/cita';
import type { TipoServicio } from '@core/api/citas/citas-solicitud.records';
import type { EventoCoronavirus } from '@core/api/coronavirus/coronavirus.records';
import { CoronavirusService } from '@core/api/coronavirus/coronavirus.service';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { ventanas } from '@core/dialogs/ventanas';
import { checkIfDone, ifShown } from '@core/session/check-if-done';
import { CitasModelService } from '@core/models/citas-model.service';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { DateTimeZonePipe, FormatDatePipe } from '@shared/fechas/fechas.pipes';
import { listado } from '@shared/listas/listado';
import { ListadoPaginadoComponent } from '@shared/listas/listado-paginado.component';
import { carga } from '@shared/peticiones/carga';
import { envio } from '@shared/peticiones/envio';
import { TarjetaRecomendacionesComponent } from '../tarjeta-recomendaciones.component';

/** Milliseconds. The longest wait for the appointments, among which the patient may already have one for this test. */
const ESPERA_CITAS = 10_000;

/**
 * Has the same keys as ELIMINAR, so asistenciaEvento can pick either one and take it apart in the
 * same way.
 */
const NOTIFICAR = {
  pregunta: t('¿Estás seguro/a que asististe a este evento?'),
  progreso: t('Registrando asistencia'),
  exito: t('Asistencia registrada correctamente.'),
  fallo: t('No se pudo registrar la asistencia. Inténtalo más tarde.'),
};

const ELIMINAR = {
  pregunta: t('¿Te lo has pensado mejor y te has dado cuenta de que no asististe al evento?'),
  progreso: t('Eliminando asistencia'),
  exito: t('Se ha eliminado la asistencia al evento correctamente.'),
  fallo: t('No se pudo eliminar la asistencia. Inténtalo más tarde.'),
};

/**
 * Goes to the request whole, and therefore carries its own titulo. There is no success text,
 * because success leads straight to a question or to the booking.
 */
const PEDIR_CITA = {
  titulo: t('Pedir cita'),
  progreso: t('Preparando la petición de cita'),
  fallo: t('No se pudo empezar la petición de cita. Inténtalo más tarde.'),
};

/** Events with an outbreak. The patient says whether they were there, and for some events they then book a PCR test. */
@Component({
  selector: 'app-coronavirus-eventos',
  templateUrl: './coronavirus-eventos.component.html',
  imports: [DateTimeZonePipe, ListadoPaginadoComponent, RouterLink, TarjetaRecomendacionesComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CoronavirusEventosComponent {
  private readonly coronavirusService = inject(CoronavirusService);
  private readonly citacionService = inject(CitasModelService);
  private readonly i18nService = inject(I18nService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly router = inject(Router);
  private readonly ventanas = ventanas();
  private readonly envio = envio();
  private readonly checkIfDone = checkIfDone();
  /**
   * The date is formatted in code, for the question in quiereOtra, so the pipe is created here
   * instead of being used in a template.
   */
  private readonly formatDate = new FormatDatePipe();

  private readonly isCertCNC = inject(GlobalService).isCertCNC();
  protected readonly language = this.i18nService.getCurrentLanguage();

  private readonly eventos = carga(
    () => this.coronavirusService.getEventosCoronavirus(),
    () => this.ventanas.avisar(t('No se pudo recuperar el listado de eventos. Inténtalo más tarde.')),
  );
  protected readonly eventosCoronavirus = listado(this.eventos, {
    // The comparison is made when the rows are built. An event without an end date counts as 0,
    // the start of 1970, and so as expired.
    filas: (eventos) => eventos.map((evento) => ({ ...evento, vigencia: Date.now() < (evento.fechaFinPublicacion ?? 0) })),
    textos: { titulo: t('Eventos'), vacio: t('No se han identificado eventos nuevos'), fallo: t('No se pudo recuperar el listado de eventos') },
  });

  protected async asistenciaEvento({ id, citaPCR }: EventoCoronavirus, asistencia: boolean): Promise<void> {
    const { pregunta, exito, ...textos } = asistencia ? NOTIFICAR : ELIMINAR;
    if ((await this.ventanas.preguntar(pregunta, { titulo: t('Aviso'), showCloseButton: true })) !== 'si') return;
    // Looks for the event with the wanted attendance in a fresh list. The comparison is strict, so
    // an event without a value for asistencia does not prove a removal. The list does not give the
    // test, hence the null.
    const comprobar = () =>
      this.coronavirusService.getEventosCoronavirus().pipe(
        ifShown(
          (eventos) => eventos.some((evento) => evento.id === id && evento.asistencia === asistencia),
          (): Partial<TipoServicio> | null => null,
        ),
      );
    // True only for a yes to an event that needs a test. That is the one case where the reply must
    // bring the test, so it goes through pruebaPCR and not through comprobar.
    const ofreceCita = citaPCR && asistencia;
    const peticion = ofreceCita ? this.pruebaPCR(id) : this.coronavirusService.setAsistencia(id, asistencia).pipe(this.checkIfDone(comprobar));
    const hecho = await this.envio.enviar(peticion, { titulo: t('Evento'), ...textos });
    if (!hecho) return;
    // Returns before the success notice, because the question that follows already says that the
    // attendance is confirmed.
    if (ofreceCita) return this.modalCitaPCR(hecho.respuesta);
    // From here on, citaPCR means that the attendance was removed, since the yes has already
    // returned. With full access the patient is offered the appointment list; without it, the
    // notice says whom to contact. An event without a test gets the plain success text.
    if (citaPCR && this.isCertCNC) return this.modalCancelarCitaPCR();
    void this.envio.avisar(citaPCR ? this.dondeCancelar(hecho.respuesta?.telefono) : exito, { tipo: 'info' });
  }

  /**
   * For a patient who found no suitable hour, or who left the booking. A patient who already has an appointment, and may see
   * it, reads about it first.
   */
  protected async pedirCita({ id }: EventoCoronavirus): Promise<void> {
    // The appointments are only a help, so they must not block the booking. A wait that is too
    // long, an error and a stream that ends without a value all become an empty list; otherwise
    // forkJoin would fail or end with no result.
    const citas = (this.isCertCNC ? this.citacionService.getCitasVanteaDeAhora() : of([])).pipe(
      timeout(ESPERA_CITAS),
      catchError(() => of([])),
      defaultIfEmpty([]),
    );
    const hecho = await this.envio.enviar(forkJoin([this.pruebaPCR(id), citas]), PEDIR_CITA);
    // Stops when the request failed, and also when enPantalla is not set, so that no question or
    // booking opens in that case.
    if (!hecho?.enPantalla) return;
    const [prueba, suyas] = hecho.respuesta;
    // An appointment is for this test when its service is the test's id. With appointments for
    // services "12" and "30" and a test with id "30", the second is found and quiereOtra asks
    // first; without a match the booking opens at once.
    const cita = suyas.find(({ idServicio }) => idServicio === prueba?.id);
    if (!cita || (await this.quiereOtra(cita))) this.seleccionCitaPCR(prueba);
  }

  private async quiereOtra({ fecha }: Cita): Promise<boolean> {
    const pregunta = [t('Ya tienes cita para esta prueba:'), this.formatDate.transform(fecha, 'long', true), t('¿Quieres pedir otra?')];
    return (await this.ventanas.preguntar(pregunta, { titulo: t('Atención'), respuestas: { si: t('Sí'), no: t('No') } })) === 'si';
  }

  /**
   * Returns the test for a patient who was at the event. Only the reply to the attendance names the test, so the attendance is
   * sent again whenever the test is needed.
   */
  private pruebaPCR(idEvento: string): Observable<Partial<TipoServicio> | null> {
    // The request doubles as its own check: after a lost answer, a lookup in the event list could
    // confirm the attendance but could not supply the test.
    const peticion = this.coronavirusService.setAsistencia(idEvento, true);
    return peticion.pipe(this.checkIfDone(() => peticion));
  }

  private async modalCitaPCR(dataEvento: Partial<TipoServicio> | null): Promise<void> {
    const texto = t('Has confirmado la asistencia a este evento. Ahora tienes que solicitar cita para la realización de una prueba PCR.');
    if (await this.ofrecer(texto)) this.seleccionCitaPCR(dataEvento);
  }

  private async modalCancelarCitaPCR(): Promise<void> {
    const texto = t('Si has solicitado cita para una prueba PCR en relación a este evento, puedes cancerla al haber eliminado la asistencia.');
    if (await this.ofrecer(texto)) this.cancelarCita();
  }

  /**
   * True when the patient wants to continue. The question opens on whatever page they are now, because nothing else would lead
   * them there.
   */
  private async ofrecer(texto: string): Promise<boolean> {
    // There is only one answer button, so the close button is the way to decline; any result other
    // than "si" counts as a no.
    const pregunta = { titulo: t('Atención'), respuestas: { si: t('Aceptar') }, showCloseButton: true };
    return (await this.modalDialogService.preguntar(texto, pregunta)) === 'si';
  }

  private seleccionCitaPCR(dataEvento: Partial<TipoServicio> | null): void {
    // Set before navigating, so that the flag is already in place when the appointment page
    // starts.
    this.citacionService.setCitacionPCR(true);
    // Route parameters are text, so the test travels as JSON and the receiving page has to parse
    // it. A null test arrives as the text "null".
    void this.router.navigate(['/citas/solicitud-cita', { cita: JSON.stringify(dataEvento) }]);
  }

  private cancelarCita(): void {
    void this.router.navigate(['/citas']);
  }

  /** The text for a patient without a list of appointments, who cannot cancel the appointment there. */
  private dondeCancelar(telefono: string | null | undefined): string {
    // The first text is translated before the number is joined to it, because the joined text
    // would match no dictionary key. Null, undefined and an empty number all lead to the text
    // about the health centre.
    return telefono
      ? this.i18nService.instant(t('Si has solicitado cita para una prueba PCR en relación a este evento y deseas cancelarla, contacta con: ')) +
          telefono
      : t('Si has solicitado cita para una prueba PCR en relación a este evento y deseas cancelarla, contacta con tu centro de salud.');
  }
}
