import { ChangeDetectionStrategy, Component, computed, effect, inject, linkedSignal, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { ResultadoPrueba } from '@core/api/coronavirus/coronavirus.records';
import { CoronavirusService } from '@core/api/coronavirus/coronavirus.service';
import { AppConstants } from '@core/config/app-constants';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { PdfDialogService } from '@shared/documentos/pdf-dialog.service';
import { DateTimeZonePipe } from '@shared/fechas/fechas.pipes';
import { listado, ultimoPrimero } from '@shared/listas/listado';
import { ListadoPaginadoComponent } from '@shared/listas/listado-paginado.component';
import { BreadcrumbService } from '@shared/pantalla/breadcrumb.service';
import { Carga, carga } from '@shared/peticiones/carga';
import { CargandoComponent } from '@shared/peticiones/cargando.component';
import { TarjetaRecomendacionesComponent } from '../tarjeta-recomendaciones.component';
import { lectura } from './lectura';

const SIN_TITULO = t('Resultados prueba');

/**
 * The results of one kind of test: the latest one with its advice, and the earlier ones. The address contains a whole
 * section, but anybody can write an address. So the page takes only the kind of test from it, and all texts from the server.
 */
@Component({
  selector: 'app-coronavirus-prueba',
  templateUrl: './coronavirus-prueba.component.html',
  styleUrl: './coronavirus-prueba.component.scss',
  imports: [CargandoComponent, DateTimeZonePipe, ListadoPaginadoComponent, TarjetaRecomendacionesComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CoronavirusPruebaComponent {
  private readonly breadcrumbService = inject(BreadcrumbService);
  private readonly coronavirusService = inject(CoronavirusService);
  private readonly pdfDialogService = inject(PdfDialogService);
  private readonly route = inject(ActivatedRoute);
  private readonly router = inject(Router);

  protected readonly tipoPruebaAntigenos = AppConstants.idTipoPruebaANTIGENOS;
  protected readonly lectura = lectura;

  private readonly parametros = toSignal(this.route.queryParamMap, { requireSync: true });
  /** The kind of test. The address names it only at first; after that, it is kept here. */
  private readonly idTipoPrueba = linkedSignal<string | null, unknown>({
    source: () => this.parametros().get('seccion'),
    computation: (texto, anterior) => (texto === null ? anterior?.value : tipoDe(texto)),
  });
  private readonly secciones = carga(() => this.coronavirusService.getSeccionesCovid());
  protected readonly seccion = computed(() => {
    const tipo = this.idTipoPrueba();
    return this.secciones.datos()?.find(({ idTipoPrueba }) => idTipoPrueba === tipo);
  });
  protected readonly titulo = computed(() => this.seccion()?.tituloEs || SIN_TITULO);

  protected readonly resultados = new Carga(() => this.coronavirusService.getResultadosPrueba(this.seccion()!.idTipoPrueba));
  protected readonly errorResultado = computed(
    () => this.resultados.estado() === 'fallida' || this.resultados.datos()?.resultado === ResultadoPrueba.Desconocido,
  );
  protected readonly fallo = computed(() => this.seccion()?.errorEs || t('No se pudo recuperar el resultado. Inténtalo más tarde.'));
  /** The latest result, or null. A negative result is 0. */
  protected readonly resultado = computed(() => {
    const datos = this.resultados.datos();
    return typeof datos?.resultado === 'number' && !this.errorResultado() ? datos : null;
  });
  protected readonly historico = listado(this.resultados, {
    filas: (datos) => datos?.historico,
    // The list shows only if it has rows. Otherwise the latest test says everything.
    textos: () => ({ titulo: this.seccion()?.tituloHistoricoEs, vacio: '', fallo: this.fallo() }),
    porPagina: 5,
    orden: ultimoPrimero('fecha'),
  });

  constructor() {
    effect((onCleanup) => {
      if (!this.seccion()) return;
      untracked(() => this.getResultadosPrueba());
      onCleanup(() => this.resultados.cancelar());
    });
    effect(() => {
      if (this.secciones.estado() === 'cargando') return;
      // After a reload or a step back, the address no longer names the kind of test.
      if (!this.seccion()) this.sustituirDireccion(['/coronavirus/pruebas']);
      else if (this.parametros().has('seccion')) this.sustituirDireccion([]);
    });
    // Every new address builds the breadcrumb again, with the fixed title. So the test's own title is set again after each one.
    effect(() => this.titulo() !== SIN_TITULO && this.breadcrumbService.changeLabelBreadcrumb(SIN_TITULO, this.titulo()));
  }

  protected getInformePruebaPorTipo(idTipoPrueba: number): void {
    this.pdfDialogService.openPdfDialog(
      this.coronavirusService.getInformePruebaPorTipo(idTipoPrueba),
      t('Informe de Resultados de pruebas diagnósticas COVID-19'),
      t('Ha habido un problema al cargar el informe. Inténtalo más tarde.'),
    );
  }

  private getResultadosPrueba(): void {
    this.historico.ir(1);
    this.resultados.cargar();
  }

  private sustituirDireccion(destino: string[]): void {
    untracked(() => void this.router.navigate(destino, { relativeTo: this.route, replaceUrl: true }));
  }
}

/** The kind of test in a section's JSON text; undefined for any other text. */
function tipoDe(texto: string): unknown {
  try {
    return JSON.parse(texto).idTipoPrueba;
  } catch {
    return undefined;
  }
}
