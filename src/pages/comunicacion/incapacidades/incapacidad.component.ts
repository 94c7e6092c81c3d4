/*
 * Shows one sick leave as a list row with its certificates, which it orders and names. The
 * employer's copy goes through a dialog of its own, while EjemplaresService is exposed to the
 * template for opening documents directly.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { EjemplarPara, TipoParte, type IncapacidadTemporal, type Parte } from '@core/api/documentos/it.records';
import { ventanas } from '@core/dialogs/ventanas';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { DateTimeZonePipe } from '@shared/fechas/fechas.pipes';
import { ultimoPrimero } from '@shared/listas/listado';
import { EjemplarEmpresaComponent } from './ejemplar-empresa.component';
import { EjemplaresService } from './ejemplares.service';

/**
 * Kept out of TIPOS because it is the fallback for every type that has no entry there.
 */
const BAJA = t('Parte de baja');
const TIPOS: Readonly<Record<string, string>> = {
  [TipoParte.Alta]: t('Parte de alta'),
  [TipoParte.BajaAlta]: t('Parte alta/baja'),
  [TipoParte.ParteConfirmacion]: t('Parte de confirmación'),
};

/**
 * Shared by all rows and never reset: the first row created gets incapacidad-1, the next
 * incapacidad-2, so no two rows on a page have the same id.
 */
let ultima = 0;

/** A sick leave. Its certificates open below it. */
@Component({
  selector: 'li[incapacidad-temporal]',
  templateUrl: './incapacidad.component.html',
  styleUrl: './incapacidad.component.scss',
  imports: [DateTimeZonePipe, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'lista__fila' },
})
export class IncapacidadComponent {
  readonly it = input.required<IncapacidadTemporal>();

  private readonly ventanas = ventanas();
  protected readonly ejemplares = inject(EjemplaresService);
  protected readonly EjemplarPara = EjemplarPara;
  protected readonly id = `incapacidad-${++ultima}`;
  protected readonly abierta = signal(false);
  /**
   * Sorts a copy, because sort reorders an array in place and would change the input's own list.
   */
  protected readonly partes = computed(() => [...this.it().listaPartes].sort(ultimoPrimero('fechaParte')));

  protected tipoParte = ({ tipoParte }: Parte) => TIPOS[tipoParte ?? ''] ?? BAJA;
  /**
   * The default covers only undefined: a missing field counts as true, while null and false both
   * give false.
   */
  protected paraEmpresa = ({ tieneParteEmpresa = true }: Parte) => tieneParteEmpresa === true;

  protected showModalEjemplarEmpresa(parte: Parte): void {
    // The key parte must match the name of the required input in EjemplarEmpresaComponent. Nothing
    // here waits for the window to close.
    void this.ventanas.abrir(EjemplarEmpresaComponent, { title: t('Ejemplar empresa'), inputs: { parte }, showCloseButton: 'fixed' });
  }
}
