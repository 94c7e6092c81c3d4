import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, signal, type OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { catchError, EMPTY, switchMap, timer } from 'rxjs';
import type { Cita } from '@core/api/citas/cita';
import { CitasModelService } from '@core/models/citas-model.service';
import { MapaCentroComponent } from '@shared/mapa/mapa-centro.component';
import { DatosCitaComponent } from '../datos-cita.component';
import { NoPresencialComponent } from './no-presencial.component';

/** Milliseconds before the map loads: a patient who only looks at the date needs no map. */
const ESPERA = 1_000;

/** All the details of an appointment, with a map if the patient must go there. */
@Component({
  selector: 'info-cita',
  template: `
    <datos-cita [cita]="cita()" formato="long" [conServicio]="!anterior()"><no-presencial [cita]="cita()" [anterior]="anterior()" /></datos-cita>
    <mapa-centro [url]="urlCentro()" />
  `,
  imports: [DatosCitaComponent, MapaCentroComponent, NoPresencialComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InfoCitaComponent implements OnInit {
  readonly cita = input.required<Cita>();
  readonly anterior = input(false);

  private readonly citasModelService = inject(CitasModelService);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly urlCentro = signal<string | null>(null);

  ngOnInit(): void {
    if (this.cita().presencial) this.obtenerUrlCentro();
  }

  /** The details are useful without a map, so a failure shows no message. */
  private obtenerUrlCentro(): void {
    const { codigoConsultorio, codigoCentro, tipo } = this.cita();
    timer(ESPERA)
      .pipe(
        switchMap(() => this.citasModelService.getUrlLocalizacionCentro(codigoConsultorio || codigoCentro, tipo)),
        catchError(() => EMPTY),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((url) => this.urlCentro.set(url));
  }
}
