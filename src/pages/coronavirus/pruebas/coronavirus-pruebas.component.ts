/*
 * Shows the kinds of COVID-19 test in the server's chosen order and leads to the results of one of
 * them. The chosen section travels in the address as JSON, and the results page reads it from
 * there.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import type { SeccionCovid } from '@core/api/coronavirus/coronavirus.records';
import { CoronavirusService } from '@core/api/coronavirus/coronavirus.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { carga } from '@shared/peticiones/carga';
import { CargandoComponent } from '@shared/peticiones/cargando.component';

/** The kinds of test whose results the patient can read. The server names them; the antibody reports are always in the list. */
@Component({
  selector: 'app-coronavirus-pruebas',
  templateUrl: './coronavirus-pruebas.component.html',
  styleUrl: './coronavirus-pruebas.component.scss',
  imports: [CargandoComponent, RouterLink, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CoronavirusPruebasComponent {
  private readonly coronavirusService = inject(CoronavirusService);
  private readonly router = inject(Router);

  protected readonly secciones = carga(() => this.coronavirusService.getSeccionesCovid());
  /**
   * `sort` changes the array it works on, so it gets a copy and the loaded data stays as it came.
   * Orders 3, 1, 2 become 1, 2, 3; before the data arrives the list is empty.
   */
  protected readonly seccionesCovid = computed(() => [...(this.secciones.datos() ?? [])].sort((a, b) => a.order - b.order));

  protected irSeccionCovid(seccion: SeccionCovid): void {
    // The results page looks for the parameter `seccion` and takes just `idTipoPrueba` from its
    // JSON, so both names must stay the same on the two sides.
    void this.router.navigate(['/coronavirus/pruebas/resultados'], { queryParams: { seccion: JSON.stringify(seccion) } });
  }
}
