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

/** The minutes before the appointment, each with its text. */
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

/** The texts for sending the e-mail. */
export const CORREO = {
  titulo: t('Envío de correo recordatorio'),
  progreso: t('Enviando...'),
  fallo: t('Error al enviar el correo'),
  exito: t('Correo enviado correctamente'),
};

/** Reminders of a booked appointment: an entry in the phone's calendar, and an e-mail. */
@Component({
  selector: 'recordar-cita',
  templateUrl: './recordar-cita.component.html',
  imports: [CampoComponent, CampoControlDirective, FormsModule, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RecordarCitaComponent implements OnInit {
  /** The e-mail address on record. */
  readonly email = input.required<string>();
  /** The entries for the calendar. They are added one after the other. */
  readonly entradas = input.required<readonly EntradaCalendario[]>();
  /** The message after all entries have been added. */
  readonly anadidas = input(t('Cita correctamente añadida al calendario'));
  /** Emits the address to which the patient wants the e-mail. */
  readonly correo = output<string>();

  private readonly calendarService = inject(CalendarService);
  private readonly envio = envio();

  protected readonly esMovil = inject(EnvService).isPhoneApp();
  protected readonly isXS = inject(BreakpointService).isXS;
  /** False when the patient sets the reminder in the phone's own editor. */
  protected readonly ponAviso = this.calendarService.setsReminder();
  protected readonly temaOpts = AVISOS;
  protected readonly avisarSelected = signal(60);
  /** The entries that are not in the calendar yet. Without this list, a second press would add the other entries twice. */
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

  /** False when the patient has read why nothing was added, or has left the phone's editor without saving. */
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
