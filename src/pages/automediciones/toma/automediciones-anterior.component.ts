/*
 * Lets the patient record measurements for an earlier day and saves them under an instant built
 * from that day and the current time. The chosen day lives in `EntradaToma`, where the date picker
 * writes it and both the form check and the save read it. Saving checks the form first, then
 * builds the instant, sends the reading and passes the reply to `TomaState`, which deals with
 * doubtful values. Both services are provided by this component, so each opened page starts with
 * its own instances.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TomasService } from '@core/api/mediciones/tomas.service';
import { PacienteService } from '@core/api/paciente/paciente.service';
import { EnvService } from '@core/config/env.service';
import { madridInstant, madridTime } from '@core/texts/madrid';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { DatePickerComponent } from '@shared/fechas/date-picker.component';
import { sumarDias } from '@shared/fechas/dias';
import { FormatDatePipe } from '@shared/fechas/fechas.pipes';
import { campo, exige } from '@shared/formularios/campo';
import { CampoComponent } from '@shared/formularios/campo.component';
import { formulario } from '@shared/formularios/formulario';
import { carga } from '@shared/peticiones/carga';
import { EntradaToma } from './entrada-toma';
import { PaginaTomaComponent } from './pagina-toma.component';
import { TomaState } from './toma.state';

const GUARDADO = { titulo: t('Toma anterior'), progreso: t('Guardando...'), fallo: t('No se pudo guardar la toma. Vuelve a intentarlo.') };

/** A reading of a past day. */
@Component({
  selector: 'app-automediciones-anterior',
  template: `
    <pagina-toma
      [subtitulo]="'Introduce tus mediciones para un día anterior' | translate"
      [recuperada]="entrada.recuperada"
      (volver)="state.descartar()"
      (guardar)="setTomaPacienteAnterior()"
    >
      @if (!state.editable()) {
        <p>
          <strong translate>Fecha:</strong>
          {{ entrada.dia() | formatDate: 'long' }}
        </p>
      } @else {
        <app-campo nombre="dia" [etiqueta]="'Día de la medición' | translate" [campo]="form.dia">
          <date-picker
            required
            [ayuda]="'Selecciona una fecha' | translate"
            [minDate]="paciente.datos()?.datosPersonales?.fechaNacimiento"
            [maxDate]="ultimoDia"
            [(valor)]="entrada.dia"
          />
        </app-campo>
      }
      @if (state.editable()) {
        <button type="submit" class="btn btn-default icon-upload" [disabled]="!entrada.empezada()" translate>Guardar mediciones</button>
      }
    </pagina-toma>
  `,
  providers: [TomaState, EntradaToma],
  imports: [CampoComponent, DatePickerComponent, FormatDatePipe, PaginaTomaComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AutomedicionesAnteriorComponent {
  /**
   * Needed only for the date of birth. Until that has loaded, the picker receives undefined as its
   * `minDate`.
   */
  private readonly pacienteService = inject(PacienteService);
  private readonly tomasService = inject(TomasService);
  protected readonly state = inject(TomaState);
  /**
   * Must be declared before `form`, because that field's initialiser already reads `entrada.dia`.
   */
  protected readonly entrada = inject(EntradaToma);
  /** The phone app also accepts today. */
  protected readonly ultimoDia = sumarDias(Date.now(), inject(EnvService).isPhoneApp() ? 0 : -1);
  /** The date of birth is the first day that can be chosen. */
  protected readonly paciente = carga(() => this.pacienteService.getDatosDemograficosPaciente({ manual: 'todo' }));
  /** The day is far above the button. If it is missing, the form leads the patient to it. */
  protected readonly form = formulario({ dia: campo(this.entrada.dia, exige(t('Debes seleccionar una fecha'))) });

  /** Saves the time of typing, because the form does not ask for the time of measuring. */
  protected async setTomaPacienteAnterior(): Promise<void> {
    // The form check runs before the test for a missing day. In the opposite order, an empty day
    // would end the method before the form could show its message.
    const dia = this.entrada.dia();
    if (!this.form.comprobar() || !dia) return;
    // The day is split in Madrid time, so the device's time zone has no influence. For example,
    // 23:30 UTC on 2 March is already 00:30 on 3 March in Madrid.
    const { year, month, day } = madridTime(dia);
    const ahora = Date.now();
    // Hour and minute come from now, and the remainder of `ahora` by 60,000 adds the seconds and
    // milliseconds. With 3 March chosen and a save at 14:25:37.250, the remainder is 37,250 and
    // the result is 3 March, 14:25:37.250.
    const { hour, minute } = madridTime(ahora);
    // Milliseconds are added, because the instant tells one reading from another.
    const created = madridInstant(year, month, day, hour, minute)! + (ahora % 60_000);
    const toma = await this.entrada.guardar(created, (toma) => this.tomasService.setTomaPacienteAnterior(toma), GUARDADO);
    // No reply means there is nothing to report, so the page stays as it is.
    if (toma) await this.state.informarDudas(toma);
  }
}
