import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { map } from 'rxjs';
import { CitasModelService } from '@core/models/citas-model.service';
import { EnvService } from '@core/config/env.service';
import { CalendarService } from '@core/device/calendar.service';
import { PrintService } from '@core/device/print.service';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { EnvioService } from '@shared/peticiones/envio.service';
import { FormatDatePipe } from '@shared/fechas/fechas.pipes';
import { MapaCentroComponent, propia } from '@shared/mapa/mapa-centro.component';
import { BreakpointService } from '@shared/pantalla/breakpoint.service';
import { FormatoNombrePipe } from '@shared/textos/textos.pipes';
import { dondeEs, esCitaTelefonica, quienAtiende, tituloLugar } from '../cita-reservada';
import { NombreTipoPipe } from '../nombre-tipo.pipe';
import { SolicitudState } from '../solicitud.state';
import { entradaCalendario } from './entrada-calendario';
import { RecordarCitaComponent } from './recordar-cita.component';

const ANULACION = { titulo: t('Anular Cita'), progreso: t('Anulando...'), fallo: t('No se pudo anular la cita. Inténtalo más tarde.') };

/** The appointment is booked: what, when and where, and all that one may want to do with it now. */
@Component({
  selector: 'app-citas-solicitud-paso7',
  templateUrl: './citas-solicitud-paso7.component.html',
  imports: [
    FormatDatePipe,
    FormatoNombrePipe,
    MapaCentroComponent,
    RecordarCitaComponent,
    RouterLink,
    NombreTipoPipe,
    TranslateDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CitasSolicitudPaso7Component {
  protected readonly state = inject(SolicitudState);
  private readonly calendarService = inject(CalendarService);
  private readonly citasModelService = inject(CitasModelService);
  private readonly envService = inject(EnvService);
  private readonly envioService = inject(EnvioService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly printService = inject(PrintService);
  private readonly router = inject(Router);

  protected readonly cita = this.state.citaReservada()!;
  protected readonly quien = quienAtiende(this.cita);
  protected readonly lugar = { titulo: tituloLugar(this.cita, this.state.citacionPCR()), nombre: dondeEs(this.cita) };
  protected readonly esTelefonica = esCitaTelefonica(this.cita.tipoServicio);
  protected readonly showAnular = !this.state.credencialDebil() && !this.cita.tipoServicio.multiAgenda;

  private readonly hayMapa = !!propia(this.cita.urlLocalizacion, this.envService.getUrlApp());
  private readonly isXS = inject(BreakpointService).isXS;
  /** A narrow page has no room for a map; on the phone the map is a page of its own. */
  protected readonly mapa = computed(() => (!this.hayMapa ? null : this.isXS() && !this.envService.isPhoneApp() ? 'ventana' : 'pagina'));

  protected showMap(): void {
    this.modalDialogService.openWindow(MapaCentroComponent, { title: t('Ver mapa'), inputs: { url: this.cita.urlLocalizacion } });
  }

  protected printConfirmacion(): void {
    const trabajo = 'VLM_confirmacion_cita.pdf';
    void (this.isXS() ? this.printService.print(trabajo) : this.printService.printWithMap(trabajo));
  }

  protected confirmaAnularCita(): void {
    this.modalDialogService.openDialog(
      t('¿Estás seguro de querer anular la cita?'),
      t('Anular cita'),
      'danger',
      [
        { text: t('Mantener cita'), buttonClass: 'btn btn-outline-primary' },
        { text: t('Anular cita'), buttonClass: 'btn btn-danger', onAction: () => (void this.anularCitaCreada(), true) },
      ],
      true,
    );
  }

  /** Any answer but 0 says that the appointment stands. */
  private async anularCitaCreada(): Promise<void> {
    const comprobar = (resultado: number) => {
      if (resultado !== 0) throw new Error(`Not cancelled: ${resultado}`);
    };
    const peticion = this.citasModelService.cancelarCita('', this.cita.hueco.identificador).pipe(map(comprobar));
    if (!(await this.envioService.enviar(peticion, ANULACION))) return;
    this.state.citaReservada.set(null);
    // Whether it was in the phone's calendar at all, nobody knows.
    this.calendarService.removeEvent(entradaCalendario(this.cita)).subscribe({ error: () => undefined });
    const irACitas = () => (void this.router.navigate(['/citas']), true);
    this.modalDialogService.openDialog(t('Cita anulada correctamente.'), '', 'info', [
      { text: t('Aceptar'), buttonClass: 'btn btn-info', onAction: irACitas },
    ]);
  }
}
