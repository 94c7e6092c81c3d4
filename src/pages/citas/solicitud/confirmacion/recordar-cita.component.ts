import { ChangeDetectionStrategy, Component, inject, input, signal, type OnInit } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { CitasSolicitudService } from '@core/api/citas/citas-solicitud.service';
import { EnvService } from '@core/config/env.service';
import { CalendarService } from '@core/device/calendario/calendar.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { alEscribir, campo, falta } from '@shared/formularios/campo';
import { CampoControlDirective } from '@shared/formularios/campo-control.directive';
import { CampoComponent } from '@shared/formularios/campo.component';
import { formulario } from '@shared/formularios/formulario';
import { aceptada } from '@shared/peticiones/carga';
import { envio } from '@shared/peticiones/envio';
import { esCorreo } from '@shared/formularios/validadores';
import { entradaReservada, dondeEs, esCitaTelefonica, quienAtiende, type CitaReservada } from '../cita-reservada';
import { nombreTipo } from '../nombre-tipo.pipe';

/** Minutes before the appointment. */
const AVISOS: readonly [number, string][] = [
  [1, t('1 minuto antes')],
  [5, t('5 minutos antes')],
  [10, t('10 minutos antes')],
  [15, t('15 minutos antes')],
  [20, t('20 minutos antes')],
  [25, t('25 minutos antes')],
  [30, t('30 minutos antes')],
  [45, t('45 minutos antes')],
  [60, t('1 hora antes')],
  [120, t('2 horas antes')],
  [180, t('3 horas antes')],
  [720, t('12 horas antes')],
  [1440, t('24 horas antes')],
  [2880, t('2 días antes')],
  [10080, t('1 semana antes')],
];
const CORREO = {
  titulo: t('Envío de correo recordatorio'),
  progreso: t('Enviando...'),
  fallo: t('Error al enviar el correo'),
  exito: t('Correo enviado correctamente'),
};

/** Ways not to forget a booked appointment: the phone's calendar, and an e-mail. */
@Component({
  selector: 'recordar-cita',
  templateUrl: './recordar-cita.component.html',
  imports: [CampoComponent, CampoControlDirective, FormsModule, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RecordarCitaComponent implements OnInit {
  readonly cita = input.required<CitaReservada>();

  private readonly calendarService = inject(CalendarService);
  private readonly citasSolicitudService = inject(CitasSolicitudService);
  private readonly envio = envio();
  private readonly i18nService = inject(I18nService);

  protected readonly esMovil = inject(EnvService).isPhoneApp();
  protected readonly temaOpts = AVISOS;
  protected readonly avisarSelected = signal(60);
  protected readonly disabledAddCita = signal(false);
  protected readonly form = formulario({
    correo: campo(
      '',
      (correo) => falta(correo, esCorreo(correo), t('Debes introducir un correo electrónico'), t('El correo electrónico no es válido')),
      alEscribir,
    ),
  });

  ngOnInit(): void {
    this.form.correo.fijar(this.cita().email);
  }

  protected async addCitaToCalendar(): Promise<void> {
    // Ends without a value when the patient has read why the calendar stays closed.
    const anadir = () => aceptada(this.calendarService.downloadEvent(this.avisarSelected(), entradaReservada(this.cita())));
    try {
      if (!(await this.envio.ejecutar(anadir))) return;
      this.disabledAddCita.set(true);
      void this.envio.avisar(t('Cita correctamente añadida al calendario'), { tipo: 'info' });
    } catch {
      void this.envio.avisar(t('Ha habido un problema al añadir la cita al calendario. Inténtalo más tarde.'));
    }
  }

  protected setEnviarCorreoConfirmarCita(): void {
    if (!this.form.comprobar()) return;
    const cita = this.cita();
    const { hueco, tipoServicio, servicio, consultorio, profesional } = cita;
    const texto = (clave: string) => this.i18nService.traducir(clave);
    const peticion = this.citasSolicitudService.setEnviarCorreoConfirmarCita({
      fechaHora: hueco.fechaHora,
      email: this.form.correo.valor(),
      tipoProfesional: tipoServicio.multiAgenda && consultorio && !consultorio.titular ? 0 : profesional.idTipo,
      profesional: quienAtiende(cita).nombre,
      descripcionCentro: dondeEs(cita),
      descripcionServicio: [nombreTipo(tipoServicio, this.i18nService), texto(servicio?.descripcion ?? '')].filter(Boolean).join(': '),
      mensajeAdicional: esCitaTelefonica(tipoServicio) ? texto(t('Cita no presencial. No tienes que acudir al Centro de Salud')) : '',
    });
    void this.envio.enviar(peticion, CORREO);
  }
}
