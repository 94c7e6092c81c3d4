/*
 * Presents the finished booking and offers what can follow it: calendar entries, an e-mail, a
 * printout, the consent form for minors or another appointment. The booking is read from the
 * shared VacunaState once, on creation, and dosisDe and entradasDe derive the screen and calendar
 * data from it. The e-mail is put together only when the patient asks for it, by datosCorreo.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { CitasSolicitudVacunaCovidService } from '@core/api/citas/citas-solicitud-vacuna-covid.service';
import { PrintService } from '@core/device/print.service';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { ConsentimientoMenoresService } from '@shared/documentos/consentimiento-menores.service';
import { FormatDatePipe } from '@shared/fechas/fechas.pipes';
import { envio } from '@shared/peticiones/envio';
import { FinReservaComponent, TRABAJO_RESGUARDO } from '../../reserva/confirmacion/fin-reserva.component';
import { CORREO, RecordarCitaComponent } from '../../reserva/confirmacion/recordar-cita.component';
import { textoAdicional, textoTfnoCancelable } from '../textos';
import { VacunaState } from '../vacuna.state';
import { datosCorreo, dosisDe, entradasDe } from './dosis';

/** The booked vaccine: the time and place of each dose, what to bring, and reminders. */
@Component({
  selector: 'app-citas-solicitud-vacuna-covid-paso3',
  templateUrl: './citas-solicitud-vacuna-covid-paso3.component.html',
  imports: [FinReservaComponent, FormatDatePipe, RecordarCitaComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CitasSolicitudVacunaCovidPaso3Component {
  /**
   * Field initialisers run from top to bottom, so state must stay above info and cita, and those
   * two above the fields computed from them.
   */
  protected readonly state = inject(VacunaState);
  protected readonly i18n = inject(I18nService);
  private readonly cliente = inject(CitasSolicitudVacunaCovidService);
  private readonly consentimiento = inject(ConsentimientoMenoresService);
  private readonly printService = inject(PrintService);
  private readonly router = inject(Router);
  private readonly envio = envio();

  protected readonly soloCitas = inject(GlobalService).soloCitas();
  /**
   * An absent address becomes an empty string, so the template always has a string to work with.
   */
  protected readonly email = inject(GlobalService).globalData().email ?? '';
  protected readonly info = this.state.infoCitaVacunaCovid();
  /**
   * The assertion is a precondition: the component may be created only once a booking is in the
   * state. With null, dosisDe would throw on destructuring and the step would not appear. Since
   * the value is read once, a later booking needs a new instance of this component.
   */
  protected readonly cita = this.state.citaVacunaCovid()!;
  protected readonly dosisReservadas = dosisDe(this.cita, this.info);
  protected readonly entradas = entradasDe(this.cita, this.info);
  protected readonly anadidas = t('Citas correctamente añadidas al calendario');
  protected readonly textoAdicional = textoAdicional;
  protected readonly textoTfnoCancelable = textoTfnoCancelable;

  protected readonly descargarConsentimientoMenores = () => this.consentimiento.descargar();
  /**
   * The job name comes from fin-reserva.component, so that both places refer to the same printout.
   */
  protected readonly printConfirmacion = () => this.printService.print(TRABAJO_RESGUARDO);
  protected readonly pedirOtraCita = () => this.router.navigate(['/citas/solicitud-cita']);

  /**
   * Sends to the address passed in, which may differ from the one in the session. The sentences
   * are translated by datosCorreo at this moment, so they follow the language in use when the
   * patient sends, not when the step opened.
   */
  protected setEnviarCorreoConfirmarCita(email: string): void {
    void this.envio.enviar(this.cliente.setEnviarCorreoConfirmarCitaVacunaCovid(datosCorreo(email, this.cita, this.info, this.i18n)), CORREO);
  }
}
