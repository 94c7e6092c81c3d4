import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { Cita } from '@core/api/citas/cita';
import { CitasModelService } from '@core/models/citas-model.service';
import { ModalDialogComponent } from '@core/dialogs/modal-dialog.component';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { EnvioService } from '@shared/peticiones/envio.service';
import { CitasState } from '../citas.state';
import { DatosCitaComponent } from '../datos-cita.component';
import { NoPresencialComponent } from './no-presencial.component';
import { citasQueSeAnulan } from './pareja-vacuna';

const ANULACION = { titulo: t('Anular Cita'), progreso: t('Anulando...'), fallo: t('No se pudo anular la cita. Inténtalo más tarde.') };

/** What is about to be cancelled, one appointment or both doses of a vaccine, and the button that does it. */
@Component({
  selector: 'anular-cita',
  templateUrl: './anular-cita.component.html',
  imports: [DatosCitaComponent, NoPresencialComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AnularCitaComponent {
  readonly citas = input.required<readonly Cita[]>();

  private readonly state = inject(CitasState);
  private readonly citasModelService = inject(CitasModelService);
  private readonly envioService = inject(EnvioService);
  private readonly modalDialogService = inject(ModalDialogService);
  protected readonly dialogo = inject(ModalDialogComponent);
  protected readonly esPareja = computed(() => this.citas().length > 1);

  protected anularCita(): void {
    const [{ codigoCentro, idCita }] = this.citas();
    void this.anular(this.citasModelService.cancelarCita(codigoCentro, idCita));
  }

  /** The patient agrees to these two; if they are no pair any more, neither is cancelled. */
  protected anularCitaVacunaCovid(): void {
    const [primera, segunda] = this.citas();
    const ahora = citasQueSeAnulan(primera, this.state.citas());
    if (ahora[0].idCita !== primera.idCita || ahora[1]?.idCita !== segunda.idCita) {
      this.dialogo.end();
      this.modalDialogService.openDialog(t('No se pudo anular las citas para la vacuna del COVID-19. Inténtalo más tarde.'));
      return;
    }
    const { codigoCentro, idCita } = primera;
    void this.anular(this.citasModelService.cancelarCitaVacunaCovid(codigoCentro, segunda.codigoCentro, idCita, segunda.idCita));
  }

  /** Any answer but 0 says that the appointment stands. */
  private async anular(peticion: Observable<number>): Promise<void> {
    const citas = this.citas();
    const comprobar = (resultado: number) => {
      if (resultado !== 0) throw new Error(`Not cancelled: ${resultado}`);
    };
    this.dialogo.end();
    if (await this.envioService.enviar(peticion.pipe(map(comprobar)), ANULACION)) this.state.quitar(...citas);
  }
}
