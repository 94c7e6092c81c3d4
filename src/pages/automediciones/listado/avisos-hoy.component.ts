import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { RangosService } from '@shared/mediciones/rangos.service';
import { TipoNotificacionBuzon } from '@core/api/notificaciones/notificaciones.records';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective } from '@core/texts/translate';
import { DateTimeZonePipe } from '@shared/fechas/fechas.pipes';
import { NIVELES } from '../niveles';
import { MedicionesState } from './mediciones.state';

/** What the health service wrote today, and the time of the last measurement. */
@Component({
  selector: 'avisos-hoy',
  template: `
    @if (avisos().length) {
      <section class="tarjeta">
        <h2 class="tarjeta__titulo" translate>Avisos de hoy</h2>
        @for (aviso of avisos(); track aviso.id) {
          <div [class]="aviso.clase"><span [innerHTML]="i18nService.pick(aviso.texto)"></span></div>
        }
        @if (state.hoy.datos()?.updated; as updated) {
          <p>
            <span translate>Última medición realizada a las</span>
            {{ updated | dateTimeZone: 'HH:mm' }} h
          </p>
        }
      </section>
    }
  `,
  imports: [DateTimeZonePipe, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AvisosHoyComponent {
  protected readonly state = inject(MedicionesState);
  protected readonly i18nService = inject(I18nService);
  private readonly rangosService = inject(RangosService);

  protected readonly avisos = computed(() =>
    (this.state.avisos() ?? []).map((aviso) => ({
      ...aviso,
      clase:
        aviso.tipo === TipoNotificacionBuzon.Monitorizacion
          ? NIVELES[this.rangosService.getTipoAlarma(aviso.tipoAlarma)].aviso
          : 'aviso icon-info-circled',
    })),
  );
}
