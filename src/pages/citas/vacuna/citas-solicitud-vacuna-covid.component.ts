/*
 * Hosts the whole booking and owns its state. VacunaState is provided on this component, so each
 * instance of the page gets a fresh one, which goes away with the page. The confirmation and the
 * printed receipt inject that same instance instead of receiving the booking through inputs.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { MarcoAsistenteComponent } from '@shared/pantalla/marco-asistente.component';
import { AvisoCredencialService } from '@shared/legal/aviso-credencial.service';
import { CargandoComponent } from '@shared/peticiones/cargando.component';
import { HojaReservaComponent } from '../reserva/hoja-reserva.component';
import { CitasSolicitudVacunaCovidErrorComponent } from './citas-solicitud-vacuna-covid-error.component';
import { CitasSolicitudVacunaCovidLateralComponent } from './citas-solicitud-vacuna-covid-lateral.component';
import { CitasSolicitudVacunaCovidPaso3Component } from './confirmacion/citas-solicitud-vacuna-covid-paso3.component';
import { CitasSolicitudVacunaCovidPrintComponent } from './confirmacion/citas-solicitud-vacuna-covid-print.component';
import { CitasSolicitudVacunaCovidPaso0Component } from './pasos/citas-solicitud-vacuna-covid-paso0.component';
import { CitasSolicitudVacunaCovidPaso1Component } from './pasos/citas-solicitud-vacuna-covid-paso1.component';
import { CitasSolicitudVacunaCovidPaso2Component } from './pasos/citas-solicitud-vacuna-covid-paso2.component';
import { textoTfnoCancelable } from './textos';
import { Paso, VacunaState } from './vacuna.state';

/** Books a COVID-19 vaccine, step by step. */
@Component({
  selector: 'app-citas-solicitud-vacuna-covid',
  templateUrl: './citas-solicitud-vacuna-covid.component.html',
  providers: [VacunaState],
  imports: [
    MarcoAsistenteComponent,
    CargandoComponent,
    CitasSolicitudVacunaCovidErrorComponent,
    CitasSolicitudVacunaCovidLateralComponent,
    CitasSolicitudVacunaCovidPaso0Component,
    CitasSolicitudVacunaCovidPaso1Component,
    CitasSolicitudVacunaCovidPaso2Component,
    CitasSolicitudVacunaCovidPaso3Component,
    CitasSolicitudVacunaCovidPrintComponent,
    HojaReservaComponent,
    TranslateDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'pagina-reserva' },
})
export class CitasSolicitudVacunaCovidComponent {
  /**
   * Resolved from this component's own providers. Moving VacunaState to a child would give that
   * child a separate state, without the booking made in the other steps.
   */
  protected readonly state = inject(VacunaState);
  protected readonly i18n = inject(I18nService);
  /**
   * A template can reach only the members of its class, so the enum and the text below are
   * republished here under their own names.
   */
  protected readonly Paso = Paso;
  protected readonly textoTfnoCancelable = textoTfnoCancelable;

  constructor() {
    // inject() works only while the component is being constructed, so the service is obtained
    // here and not in a later callback. The result is discarded with void, so creating the page
    // does not wait for the notice.
    void inject(AvisoCredencialService).siProcede();
  }
}
