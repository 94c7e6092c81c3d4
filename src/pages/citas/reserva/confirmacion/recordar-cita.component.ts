import { ChangeDetectionStrategy, Component, computed, inject, input, linkedSignal, output, signal, type OnInit } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { EnvService } from '@core/config/env.service';
import { CalendarService } from '@core/device/calendario/calendar.service';
import type { EntradaCalendario } from '@core/device/calendario/entrada-calendario';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { alEscribir, campo, falta } from '@shared/formularios/campo';
import { CampoControlDirective } from '@shared/formularios/campo-control.directive';
import { CampoComponent } from '@shared/formularios/campo.component';
import { formulario } from '@shared/formularios/formulario';
import { BreakpointService } from '@shared/pantalla/breakpoint.service';
import { respuesta } from '@shared/peticiones/carga';
import { envio } from '@shared/peticiones/envio';
import { esCorreo } from '@shared/formularios/validadores';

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

/** For whoever sends the e-mail. */
export const CORREO = {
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
  /** The address on record. */
  readonly email = input.required<string>();
  /** What goes into the calendar, one after the other. */
  readonly entradas = input.required<readonly EntradaCalendario[]>();
  /** Said once they are all there. */
  readonly anadidas = input(t('Cita correctamente añadida al calendario'));
  /** The patient wants an e-mail at this address. */
  readonly correo = output<string>();

  private readonly calendarService = inject(CalendarService);
  private readonly envio = envio();

  protected readonly esMovil = inject(EnvService).isPhoneApp();
  protected readonly isXS = inject(BreakpointService).isXS;
  /** Where not, the patient sets one in the phone's own editor. */
  protected readonly ponAviso = this.calendarService.ponAviso();
  protected readonly temaOpts = AVISOS;
  protected readonly avisarSelected = signal(60);
  /** What is not in the calendar yet. A second press would store the others twice. */
  private readonly faltan = linkedSignal(() => this.entradas());
  protected readonly disabledAddCita = computed(() => !this.faltan().length);
  protected readonly form = formulario({
    correo: campo(
      '',
      (correo) => falta(correo, esCorreo(correo), t('Debes introducir un correo electrónico'), t('El correo electrónico no es válido')),
      alEscribir,
    ),
  });

  ngOnInit(): void {
    this.form.correo.fijar(this.email());
  }

  protected async addCitaToCalendar(): Promise<void> {
    try {
      if (await this.envio.ejecutar(() => this.anadir())) void this.envio.avisar(this.anadidas(), { tipo: 'info' });
    } catch {
      void this.envio.avisar(t('Ha habido un problema al añadir la cita al calendario. Inténtalo más tarde.'));
    }
  }

  /** False when the patient has read why the calendar stays closed, or has left its editor without saving. */
  private async anadir(): Promise<boolean> {
    const aviso = this.ponAviso ? this.avisarSelected() : null;
    for (const entrada of this.faltan()) {
      const puesta = await respuesta(this.calendarService.downloadEvent(aviso, entrada));
      if (puesta === null) return false;
      if (puesta) this.faltan.update((faltan) => faltan.filter((otra) => otra !== entrada));
    }
    return !this.faltan().length;
  }

  protected enviarCorreo(): void {
    if (this.form.comprobar()) this.correo.emit(this.form.correo.valor());
  }
}
