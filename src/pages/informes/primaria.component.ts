/*
 * Draws the primary-care list of the shared state, or nothing when state.primaria is null. Each
 * visible row shows its creation date and, if its type number has a name, that name in
 * translation. Opening a card goes through showPdfInformeAP, which gathers the address and leaves
 * the check of the id to the state.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import type { InformeAP } from '@core/api/salud/informes.records';
import { InformesService } from '@core/api/salud/informes.service';
import { TranslatePipe } from '@core/texts/translate';
import { DateTimeZonePipe } from '@shared/fechas/fechas.pipes';
import { FichaComponent } from '@shared/documentos/ficha-informe.component';
import { InformesState } from './informes.state';
import { BuscadorComponent } from './buscador/buscador.component';

/** Reports that primary care has published. */
@Component({
  selector: 'informes-primaria',
  template: `
    @if (state.primaria; as primaria) {
      <informes-buscador [listado]="primaria">
        @for (informe of primaria.visibles(); track $index) {
          <li class="lista__fila">
            <ficha-informe class="lista__datos" [titulo]="informe.descripcionInforme" (abrir)="showPdfInformeAP(informe)">
              <p encima class="lista__detalle">
                {{ informe.fechaCreacion | dateTimeZone
                }}{{ state.tipoInformeDesc(informe) ? ' · ' + (state.tipoInformeDesc(informe) | translate) : '' }}
              </p>
            </ficha-informe>
          </li>
        }
      </informes-buscador>
    }
  `,
  imports: [DateTimeZonePipe, FichaComponent, BuscadorComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrimariaComponent {
  protected readonly state = inject(InformesState);
  private readonly informesService = inject(InformesService);

  /**
   * getInformeAP supplies the address as text, not the report itself, and needs the document type
   * besides the id. It is called before showPdf looks at the id, so a blank id still passes
   * through it and then ends in the warning.
   */
  protected showPdfInformeAP({ idInforme, tipoDocumento, descripcionInforme }: InformeAP): void {
    this.state.showPdf(idInforme, this.informesService.getInformeAP(idInforme, tipoDocumento), descripcionInforme);
  }
}
