import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { EnvService } from '@core/config/env.service';
import { CalendarService } from '@core/device/calendario/calendar.service';
import { PrintService } from '@core/device/print.service';
import { TranslateDirective } from '@core/texts/translate';
import { CargandoComponent } from '@shared/peticiones/cargando.component';
import { envio } from '@shared/peticiones/envio';
import { CalendarioCitasComponent } from '../calendario/calendario-citas.component';
import { entradasPosibles } from '../calendario/cita-en-calendario';
import { CitasState } from '../citas.state';
import { CitasListPrintComponent } from '../imprimir/citas-list-print.component';
import { CitaProximaComponent } from './cita-proxima.component';

/** The upcoming appointments of both kinds of care: as a list, in a month, on paper and in the patient's own calendar. */
@Component({
  selector: 'citas-proximas',
  templateUrl: './proximas.component.html',
  imports: [CalendarioCitasComponent, CargandoComponent, CitaProximaComponent, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProximasComponent {
  private readonly calendarService = inject(CalendarService);
  private readonly envio = envio();
  private readonly envService = inject(EnvService);
  private readonly printService = inject(PrintService);
  protected readonly state = inject(CitasState);

  protected printCitas(): void {
    const inputs = { citas: this.state.citas(), fallos: this.state.fallos(), fechaDesde: Date.now() };
    void this.printService.printPage(CitasListPrintComponent, inputs, 'VLM_citas_medicas.pdf');
  }

  /** A phone's calendar also gets the appointments that are still to be confirmed. */
  protected descargaCalendar(): void {
    const pendientes = this.envService.isPhoneApp() ? this.state.citasPendientes() : [];
    const entradas = [...this.state.citas(), ...pendientes].map((cita) => {
      const [entrada, ...otras] = entradasPosibles(cita);
      return { ...entrada, otrosTitulos: otras.map(({ titulo }) => titulo) };
    });
    void this.envio.ejecutar(() => this.calendarService.descargarCalendario(entradas));
  }
}
