import { computed, DestroyRef, effect, inject, Injectable, signal, untracked, type Signal, type WritableSignal } from '@angular/core';
import type { Observable } from 'rxjs';
import { TratamientosService } from '@core/api/salud/tratamientos.service';
import { PrintService } from '@core/device/print.service';
import { carga, Carga } from '@shared/peticiones/carga';
import { PrescripcionesAmbPrintComponent } from './imprimir/prescripciones-amb-print.component';
import { TratamientosPrintComponent } from './imprimir/tratamientos-print.component';

/** A list on one tab: its records in the server's order, and the page of it that is open, counted from 1. */
export interface Listado<T> {
  estado: Carga<unknown>['estado'];
  registros: Signal<readonly T[]>;
  pagina: WritableSignal<number>;
}

/**
 * What the medication sheet shows: one visit, one state. The page provides it, and its tabs `inject` it.
 *
 *     pautas, dispensacion     the medicines of now, each tab on a page of its own
 *     historicoMedicacion      those of before
 *     prescripcionesAmb        what the hospital gives now, and
 *     historicoMedicacionAmb   what it gave before
 *     estilosVida              advice of the health centre
 *
 * The sheet is read at once. The other lists are read when their tab opens, and again there after a failure.
 */
@Injectable()
export class TratamientosState {
  private readonly tratamientosService = inject(TratamientosService);
  private readonly printService = inject(PrintService);
  private readonly destroyRef = inject(DestroyRef);

  readonly pestana = signal('medicacion');
  readonly pestanaMedicacion = signal('tab-pautas');
  /** The open half of the hospital's medication, which is the one that is printed. */
  readonly currentTab = signal('tab-pres-amb');

  private readonly hoja = carga(() => this.tratamientosService.getTratamientosPaciente());
  private readonly historico = this.pendiente(() => this.tratamientosService.getHistoricoPaciente());
  private readonly hospital = this.pendiente(() => this.tratamientosService.getPrescripcionesAmbulatoriasActivas());
  private readonly historicoHospital = this.pendiente(() => this.tratamientosService.getHistoricoPrescripcionesAmbulatorias());

  readonly pautas = listado(this.hoja, (hoja) => hoja.prescripciones);
  readonly dispensacion = listado(this.hoja, (hoja) => hoja.prescripciones);
  readonly estilosVida = listado(this.hoja, (hoja) => hoja.estilosVida);
  readonly historicoMedicacion = listado(this.historico, (lista) => lista);
  readonly prescripcionesAmb = listado(this.hospital, (lista) => lista);
  readonly historicoMedicacionAmb = listado(this.historicoHospital, (lista) => lista);

  readonly imprimible = computed(() => hayAlgo(this.pautas, this.historicoMedicacion, this.estilosVida));
  readonly imprimibleAmb = computed(() => hayAlgo(this.prescripcionesAmb, this.historicoMedicacionAmb));

  constructor() {
    const alAbrir: Readonly<Record<string, Carga<unknown> | undefined>> = {
      'tab-historial': this.historico,
      'pre-amb': this.hospital,
      'tab-historial-amb': this.historicoHospital,
    };
    for (const pestana of [this.pestana, this.pestanaMedicacion, this.currentTab]) {
      effect(() => {
        const carga = alAbrir[pestana()];
        untracked(() => carga?.estado() !== 'lista' && carga?.cargar());
      });
    }
  }

  /** Whole lists, whatever page the screen shows. */
  printTratamientos(): void {
    const inputs = {
      prescripciones: this.pautas.registros(),
      historicoMedicacion: this.historicoMedicacion.registros(),
      estilosVida: this.estilosVida.registros(),
      centro: this.hoja.datos()?.centro,
    };
    void this.printService.printPage(TratamientosPrintComponent, inputs, 'VLM_tratamientos.pdf');
  }

  printPrescripcionesAmbulatorias(): void {
    const inputs = {
      prescripcionesAmb: this.prescripcionesAmb.registros(),
      historicoMedicacionAmb: this.historicoMedicacionAmb.registros(),
      centro: this.hoja.datos()?.centro,
      currentTab: this.currentTab(),
    };
    void this.printService.printPage(PrescripcionesAmbPrintComponent, inputs, 'VLM_Prescripciones_ambulatorias.pdf');
  }

  private pendiente<T>(pedir: () => Observable<T>): Carga<T> {
    const nueva = new Carga(pedir);
    this.destroyRef.onDestroy(() => nueva.cancelar());
    return nueva;
  }
}

const listado = <D, T>(carga: Carga<D>, elegir: (datos: D) => readonly T[] | undefined): Listado<T> => ({
  estado: carga.estado,
  registros: computed(() => {
    const datos = carga.datos();
    return (datos && elegir(datos)) ?? [];
  }),
  pagina: signal(1),
});

const hayAlgo = (...listados: readonly Listado<unknown>[]) => listados.some(({ registros }) => registros().length > 0);
