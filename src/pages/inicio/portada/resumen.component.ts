import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { RouterLink } from '@angular/router';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { DateTimeZonePipe } from '@shared/fechas/fechas.pipes';
import { trasPulsar } from '@shared/formularios/pulsacion';
import { EmpujaDirective } from './empuja.directive';
import { ResumenService } from './resumen.service';

/** One line of the summary. */
interface Linea {
  titulo: string;
  ruta: string;
  fecha?: number;
  quien: string;
  detalle?: string;
}

/** What the next days bring: the notice for everybody, appointments and vaccines. */
@Component({
  selector: 'inicio-resumen',
  templateUrl: './resumen.component.html',
  imports: [EmpujaDirective, RouterLink, TranslateDirective, TranslatePipe, DateTimeZonePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ResumenComponent {
  /** True on the phone, which has no room for today's date. */
  readonly app = input(false);
  /** The element below the summary. It moves down slowly when more than two lines arrive, because there is room for only two. */
  readonly debajo = input.required<HTMLElement>();

  private readonly i18nService = inject(I18nService);
  private readonly resumen = inject(ResumenService);
  protected readonly currentDate = Date.now();

  /** It waits while a finger is down, because what arrives would push the tile below away from the finger. */
  protected readonly contenido = trasPulsar(() => {
    const [textoAviso, lineas, estado] = [this.resumen.textoAviso(), this.lineas(), this.resumen.estado()];
    const hayResumen = lineas.length > 0 || !!textoAviso;
    return { textoAviso, lineas, estado, hayResumen, textoNoHayNada: estado === 'completa' && !hayResumen };
  });

  private lineas = (): Linea[] => [
    ...this.resumen.citasVantea().map(({ fecha, nombreMedico, categoria, centro }) => ({
      ...cita,
      fecha,
      quien: nombreMedico,
      detalle: `${this.i18nService.instant(categoria)} - ${centro}`,
    })),
    ...this.resumen.citasHCI().map(({ fecha, medPres, descEsp, centro }) => ({ ...cita, fecha, quien: medPres, detalle: `${descEsp} - ${centro}` })),
    ...this.resumen.vacunas().map(({ nombreVacuna }) => ({ titulo: t('Vacuna'), ruta: '/cartilla-vacunacion', quien: nombreVacuna ?? '' })),
  ];
}

const cita = { titulo: t('Cita'), ruta: '/citas' };
