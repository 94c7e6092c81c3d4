import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Router } from '@angular/router';
import { TomasService } from '@core/api/mediciones/tomas.service';
import { ventanas } from '@core/dialogs/ventanas';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { FormatDatePipe } from '@shared/fechas/fechas.pipes';
import { MedirDeNuevoComponent } from '../medir-de-nuevo.component';
import { AutomedicionesFormComponent } from './automediciones-form.component';
import { EntradaToma } from './entrada-toma';
import { PaginaTomaComponent } from './pagina-toma.component';

const GUARDADO = { titulo: t('Nueva toma'), progreso: t('Guardando...'), fallo: t('No se pudo guardar la medición. Vuelve a intentarlo.') };

/** Today's reading. Values that the care team doubts are measured again at once. */
@Component({
  selector: 'app-automediciones-nueva',
  template: `
    <pagina-toma
      [subtitulo]="'Introduce tus mediciones' | translate"
      [escribiendo]="!entrada.guardada()"
      [recuperada]="entrada.recuperada"
      (volver)="entrada.descartar()"
      (guardar)="setTomaPacienteHoy()"
    >
      <p>
        <strong translate>Hoy:</strong>
        {{ date | formatDate: 'long' }}
      </p>
      <automediciones-form [(toma)]="entrada.toma" [editable]="!entrada.guardada()" />
      @if (!entrada.guardada()) {
        <button type="submit" class="btn btn-default icon-upload" [disabled]="!entrada.completa()" translate>Guardar mediciones</button>
      }
    </pagina-toma>
  `,
  providers: [EntradaToma],
  imports: [AutomedicionesFormComponent, FormatDatePipe, PaginaTomaComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AutomedicionesNuevaComponent {
  private readonly ventanas = ventanas();
  private readonly router = inject(Router);
  private readonly tomasService = inject(TomasService);
  protected readonly entrada = inject(EntradaToma);
  protected readonly date = Date.now();

  protected async setTomaPacienteHoy(): Promise<void> {
    if (!this.entrada.completa()) return;
    const repetir = await this.entrada.guardar(Date.now(), (toma) => this.tomasService.setTomaPacienteHoy(toma), GUARDADO);
    if (!repetir.length) return;
    const confirmados = await this.ventanas.abrir(MedirDeNuevoComponent, {
      title: t('Medición de confirmación'),
      inputs: { dgps: repetir, toma: this.entrada.toma() },
      showCloseButton: false,
    });
    if (confirmados === 'salir') await this.salirSinConfirmar();
    else if (confirmados) this.entrada.confirmar(confirmados);
  }

  /** Other values may be out of range as well: the window lay over them. */
  private async salirSinConfirmar(): Promise<void> {
    if (await this.entrada.envio.avisarAlarmas(this.entrada.toma().dgps)) void this.router.navigateByUrl('/monitorizacion');
  }
}
