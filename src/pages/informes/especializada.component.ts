/*
 * Draws the specialised-care list of the shared InformesState as rows inside informes-buscador.
 * That component receives the list for its filters, while this template loops over visibles()
 * alone. When a card emits abrir, the template asks for the address by idInforme and hands id,
 * address and title to state.showPdf, which opens the document or warns. The explanation about
 * these reports travels as a template reference, to be shown in a dialog by the buscador.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { InformesService } from '@core/api/salud/informes.service';
import { TranslatePipe } from '@core/texts/translate';
import { DateTimeZonePipe } from '@shared/fechas/fechas.pipes';
import { FormatoNombrePipe } from '@shared/textos/textos.pipes';
import { FichaComponent } from '@shared/documentos/ficha-informe.component';
import { InformesState } from './informes.state';
import { BuscadorComponent } from './buscador/buscador.component';
import { SinInformeComponent } from './sin-informe.component';

/** Reports of specialised care. */
@Component({
  selector: 'informes-especializada',
  template: `
    <informes-buscador
      [listado]="state.especializada"
      [nota]="'Si no encuentras el informe que buscas puede ser porque es antiguo y no está digitalizado.' | translate"
      [informacion]="informacion"
      [tituloInformacion]="'Información sobre los Informes de Atención Especializada' | translate"
    >
      @for (informe of state.especializada.visibles(); track $index) {
        <li class="lista__fila">
          <ficha-informe
            class="lista__datos"
            [titulo]="informe.titulo"
            (abrir)="state.showPdf(informe.idInforme, informesService.getUrlInforme(informe.idInforme), informe.titulo)"
          >
            <p encima class="lista__detalle">{{ informe.fecha | dateTimeZone }}{{ informe.servicio ? ' · ' + informe.servicio : '' }}</p>
            <p class="lista__detalle">{{ informe.centro | formatoNombre }}</p>
          </ficha-informe>
        </li>
      }
    </informes-buscador>
    <ng-template #informacion><sin-informe /></ng-template>
  `,
  imports: [DateTimeZonePipe, FichaComponent, FormatoNombrePipe, BuscadorComponent, SinInformeComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EspecializadaComponent {
  /**
   * Provided by the page component. A provider here would create a second state, apart from the
   * one the other tabs use.
   */
  protected readonly state = inject(InformesState);
  /**
   * getUrlInforme runs before showPdf tests the id, so it is also called for a null or blank one.
   */
  protected readonly informesService = inject(InformesService);
}
