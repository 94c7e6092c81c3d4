/*
 * Shows the details of a centre at once and asks for the address of its map in the background. The
 * request starts when the window is initialised; its answer fills the signal that the map
 * component reads. The loading sign goes away however the request ends. An answer without an
 * address gives a notice, but a failed request stays silent.
 */
import { ChangeDetectionStrategy, Component, inject, input, signal, type OnInit, DestroyRef } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { finalize } from 'rxjs';
import { CitasModelService } from '@core/models/citas-model.service';
import type { CentroSanitario } from '@core/api/paciente/centros-sanitarios.records';
import { ventanas } from '@core/dialogs/ventanas';
import { translationMarker as t } from '@core/texts/translation-marker';
import { MapaCentroComponent } from '@shared/mapa/mapa-centro.component';
import { CargandoComponent } from '@shared/peticiones/cargando.component';
import { DatosCentroComponent } from './datos-centro.component';

/** A centre, and a map of its place. */
@Component({
  selector: 'ventana-centro',
  template: `
    <datos-centro [centro]="centro()" />
    @if (cargandoUbicacion()) {
      <app-cargando suelto />
    }
    <mapa-centro alMomento [url]="urlCentro()" [etiqueta]="mostrarMapa" />
  `,
  imports: [CargandoComponent, DatosCentroComponent, MapaCentroComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VentanaCentroComponent implements OnInit {
  readonly centro = input.required<CentroSanitario>();

  private readonly citasModelService = inject(CitasModelService);
  private readonly ventanas = ventanas();
  private readonly destroyRef = inject(DestroyRef);
  protected readonly mostrarMapa = t('Mostrar mapa');
  protected readonly cargandoUbicacion = signal(true);
  protected readonly urlCentro = signal('');

  /** The details are useful without a map, so a failure shows no message. */
  ngOnInit(): void {
    // The centre is read here and not in a field initialiser, because Angular sets the inputs only
    // after the constructor has run.
    const { codigoCentro, idZonaBasica } = this.centro();
    // The DestroyRef is passed by hand because ngOnInit runs outside an injection context, where
    // takeUntilDestroyed could not find it. Closing the window early ends the subscription, so no
    // late notice appears. The finalize step covers success, failure and closing alike.
    this.citasModelService
      .getUrlLocalizacionCentro(codigoCentro, 'centros', idZonaBasica)
      .pipe(
        takeUntilDestroyed(this.destroyRef),
        finalize(() => this.cargandoUbicacion.set(false)),
      )
      .subscribe({ next: (url) => (url ? this.urlCentro.set(url) : this.avisar()), error: () => undefined });
  }

  private avisar(): void {
    void this.ventanas.avisar(t('No se ha podido cargar el mapa con la localización del centro.'));
  }
}
