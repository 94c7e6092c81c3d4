import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Router } from '@angular/router';
import type { TomaPorCodigo } from '@core/api/mediciones/tomas.records';
import { TomasService } from '@core/api/mediciones/tomas.service';
import { EnvService } from '@core/config/env.service';
import { horaMadrid, instanteMadrid } from '@core/texts/madrid';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { DatePickerComponent } from '@shared/fechas/date-picker.component';
import { sumarDias } from '@shared/fechas/dias';
import { FormatDatePipe } from '@shared/fechas/fechas.pipes';
import { CampoComponent } from '@shared/formularios/campo.component';
import { AutomedicionesFormComponent } from './automediciones-form.component';
import { EntradaToma } from './entrada-toma';
import { PaginaTomaComponent } from './pagina-toma.component';

const GUARDADO = { titulo: t('Toma anterior'), progreso: t('Guardando...'), fallo: t('No se pudo guardar la toma. Vuelve a intentarlo.') };

/** A reading of a day that has passed. */
@Component({
  selector: 'app-automediciones-anterior',
  template: `
    <pagina-toma
      [subtitulo]="'Introduce tus mediciones para un día anterior' | translate"
      [escribiendo]="!entrada.guardada()"
      [recuperada]="entrada.recuperada"
      (volver)="entrada.descartar()"
      (guardar)="setTomaPacienteAnterior()"
    >
      @if (entrada.guardada()) {
        <p>
          <strong translate>Fecha:</strong>
          {{ entrada.toma().created | formatDate: 'long' }}
        </p>
      } @else {
        <app-campo nombre="dia" [etiqueta]="'Día de la medición' | translate"
          ><date-picker
            required
            [ayuda]="'Selecciona una fecha' | translate"
            [maxDate]="ultimoDia"
            [valor]="entrada.toma().created ?? null"
            (valorChange)="elegirDia($event)"
        /></app-campo>
      }
      <automediciones-form [toma]="entrada.toma()" (tomaChange)="escribir($event)" [editable]="!entrada.guardada()" />
      @if (!entrada.guardada()) {
        <button type="submit" class="btn btn-default icon-upload" [disabled]="!puedeGuardar()" translate>Guardar mediciones</button>
      }
    </pagina-toma>
  `,
  providers: [EntradaToma],
  imports: [AutomedicionesFormComponent, CampoComponent, DatePickerComponent, FormatDatePipe, PaginaTomaComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AutomedicionesAnteriorComponent {
  private readonly router = inject(Router);
  private readonly tomasService = inject(TomasService);
  protected readonly entrada = inject(EntradaToma);
  /** The phone app also takes today. */
  protected readonly ultimoDia = sumarDias(Date.now(), inject(EnvService).isPhoneApp() ? 0 : -1);
  protected readonly puedeGuardar = computed(() => !!this.entrada.toma().created && this.entrada.completa());

  protected elegirDia(created: number | null): void {
    this.entrada.toma.update((toma) => ({ ...toma, created }));
  }

  /** Only the values: the form's copy of the day is as old as the last drawing. */
  protected escribir({ dgps }: TomaPorCodigo): void {
    this.entrada.toma.update((toma) => ({ ...toma, dgps }));
  }

  /** The hour is that of typing: nobody asks for the one of measuring. */
  protected async setTomaPacienteAnterior(): Promise<void> {
    if (!this.puedeGuardar()) return;
    const { year, month, day } = horaMadrid(this.entrada.toma().created!);
    const { hour, minute } = horaMadrid(Date.now());
    const created = instanteMadrid(year, month, day, hour, minute)!;
    const repetir = await this.entrada.guardar(created, (toma) => this.tomasService.setTomaPacienteAnterior(toma), GUARDADO);
    // They are asked for when the patient comes back to the list.
    if (repetir.length && (await this.entrada.envio.informar(this.entrada.toma().dgps))) void this.router.navigateByUrl('/monitorizacion');
  }
}
