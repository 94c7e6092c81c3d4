import { ChangeDetectionStrategy, Component, DestroyRef, inject, Injector } from '@angular/core';
import { Router } from '@angular/router';
import type { Dgp } from '@core/api/mediciones/tomas.records';
import { TomasService } from '@core/api/mediciones/tomas.service';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { FormatDatePipe } from '@shared/fechas/fechas.pipes';
import { HelperTomasService } from '../helper-tomas.service';
import { MedirDeNuevoComponent } from '../medir-de-nuevo.component';
import { AutomedicionesFormComponent } from './automediciones-form.component';
import { EntradaToma } from './entrada-toma';
import { PaginaTomaComponent } from './pagina-toma.component';

const GUARDADO = { titulo: t('Nueva toma'), progreso: t('Guardando...'), fallo: t('No se pudo guardar la medición. Vuelve a intentarlo.') };
const CONFIRMACION = { ...GUARDADO, fallo: t('No se pudo confirmar la medición. Vuelve a intentarlo.') };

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
  private readonly destroyRef = inject(DestroyRef);
  private readonly helperTomas = inject(HelperTomasService);
  private readonly injector = inject(Injector);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly router = inject(Router);
  private readonly tomasService = inject(TomasService);
  protected readonly entrada = inject(EntradaToma);
  protected readonly date = Date.now();

  protected async setTomaPacienteHoy(): Promise<void> {
    if (!this.entrada.completa()) return;
    const repetir = await this.entrada.guardar(Date.now(), (toma) => this.tomasService.setTomaPacienteHoy(toma), GUARDADO);
    if (!repetir.length) return;
    const inputs = {
      dgps: repetir,
      guardar: (dgps: Dgp[]) => this.setTomaRepetir(dgps),
      salir: t('Volver'),
      alSalir: () => void this.salirSinConfirmar(),
    };
    this.modalDialogService.openWindow(MedirDeNuevoComponent, {
      title: t('Medición de confirmación'),
      inputs,
      injector: this.injector,
      showCloseButton: false,
    });
  }

  /** Other values may be out of range as well: the window lay over them. */
  private async salirSinConfirmar(): Promise<void> {
    await this.helperTomas.avisarAlarmas(Object.values(this.entrada.toma().dgps));
    if (!this.destroyRef.destroyed) void this.router.navigateByUrl('/monitorizacion');
  }

  private async setTomaRepetir(dgps: Dgp[]): Promise<boolean> {
    const { created } = this.entrada.toma();
    const porCodigo = Object.fromEntries(dgps.map((dgp) => [dgp.codigo, dgp]));
    const confirmada = await this.helperTomas.guardar(
      this.tomasService.setTomaPacienteHoy({ created, dgps: porCodigo }),
      CONFIRMACION,
      this.destroyRef,
    );
    if (confirmada) this.entrada.confirmar(confirmada.dgps);
    return !!confirmada;
  }
}
