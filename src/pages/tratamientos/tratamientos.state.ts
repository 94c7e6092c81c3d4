import { computed, effect, inject, Injectable, untracked } from '@angular/core';
import { TratamientosService } from '@core/api/salud/tratamientos.service';
import { PrintService } from '@core/device/print.service';
import { kept } from '@core/routing/return-to-page';
import { translationMarker as t } from '@core/texts/translation-marker';
import { listado, type Listado } from '@shared/listas/listado';
import { BreakpointService } from '@shared/pantalla/breakpoint.service';
import { carga, Carga } from '@shared/peticiones/carga';
import { PrescripcionesAmbPrintComponent } from './imprimir/prescripciones-amb-print.component';
import { TratamientosPrintComponent } from './imprimir/tratamientos-print.component';

const porPagina = 9;
const SIN_MEDICINAS = t('Actualmente no tienes prescrito ningún medicamento');
const FALLO_MEDICINAS = t('No se pudo recuperar las prescripciones actuales');

/**
 * The state of the medication sheet, for one visit. The page provides it, and its tabs `inject` it.
 *
 *     pautas, dispensacion     the current medicines; each tab has its own page
 *     historicoMedicacion      the earlier medicines
 *     prescripcionesAmb        what the hospital dispenses now
 *     historicoMedicacionAmb   what the hospital dispensed earlier
 *     estilosVida              advice of the health centre
 *
 * The sheet is read at once. The other lists are read when the patient opens their tab, and read again there after a failure.
 */
@Injectable()
export class TratamientosState {
  private readonly tratamientosService = inject(TratamientosService);
  private readonly printService = inject(PrintService);
  private readonly isXS = inject(BreakpointService).isXS;

  readonly pestana = kept('medicacion');
  readonly pestanaMedicacion = kept('tab-pautas');
  /** The open part of the hospital's medication. Only this part is printed. */
  readonly currentTab = kept('tab-pres-amb');

  private readonly hoja = carga(() => this.tratamientosService.getTratamientosPaciente());
  private readonly historico = new Carga(() => this.tratamientosService.getHistoricoPaciente());
  private readonly hospital = new Carga(() => this.tratamientosService.getPrescripcionesAmbulatoriasActivas());
  private readonly historicoHospital = new Carga(() => this.tratamientosService.getHistoricoPrescripcionesAmbulatorias());

  readonly pautas = listado(this.hoja, {
    filas: (hoja) => hoja.prescripciones,
    textos: { vacio: SIN_MEDICINAS, fallo: FALLO_MEDICINAS },
    porPagina,
  });
  readonly dispensacion = listado(this.hoja, {
    filas: (hoja) => hoja.prescripciones,
    textos: () => ({ vacio: SIN_MEDICINAS, fallo: this.isXS() ? FALLO_MEDICINAS : t('No se puedo recuperar las prescripciones actuales') }),
    porPagina,
  });
  readonly estilosVida = listado(this.hoja, {
    filas: (hoja) => hoja.estilosVida,
    textos: { vacio: t('Actualmente no tienes ninguna actividad recomendada'), fallo: t('No se pudo recuperar las actividades recomendadas') },
    porPagina,
  });
  readonly historicoMedicacion = listado(this.historico, {
    textos: {
      vacio: t('Actualmente no tienes ningún tratamiento suspendido o finalizado'),
      fallo: t('No se pudo recuperar el histórico de prescripciones'),
    },
    porPagina,
  });
  readonly prescripcionesAmb = listado(this.hospital, {
    textos: {
      vacio: t('Actualmente no tienes ninguna prescripción activa de medicación hospitalaria'),
      fallo: t('No se pudo recuperar las prescripciones ambulatorias'),
    },
    porPagina,
  });
  readonly historicoMedicacionAmb = listado(this.historicoHospital, {
    textos: {
      vacio: t('Actualmente no tienes ningún dato que mostrar en el histórico de prescripciones ambulatorias'),
      fallo: t('No se pudo recuperar el histórico de prescripciones ambulatorias'),
    },
    porPagina,
  });

  readonly imprimible = computed(() => hayAlgo(this.pautas, this.historicoMedicacion, this.estilosVida));
  private readonly mitadAbierta = computed(() => (this.currentTab() === 'tab-pres-amb' ? this.prescripcionesAmb : this.historicoMedicacionAmb));
  /** False while the open list loads: the printed page would say that there are no medicines. */
  readonly imprimibleAmb = computed(
    () => hayAlgo(this.prescripcionesAmb, this.historicoMedicacionAmb) && this.mitadAbierta().estado() !== 'cargando',
  );

  constructor() {
    const alAbrir: Readonly<Record<string, Carga<unknown> | undefined>> = {
      'tab-historial': this.historico,
      'pre-amb': this.hospital,
      'tab-historial-amb': this.historicoHospital,
    };
    for (const pestana of [this.pestana, this.pestanaMedicacion, this.currentTab]) {
      effect(() => {
        const carga = alAbrir[pestana()];
        untracked(() => carga?.pedirSiFalta());
      });
    }
  }

  /** Prints the whole lists, whatever page the screen shows. */
  printTratamientos(): void {
    const inputs = {
      prescripciones: this.pautas.filas(),
      historicoMedicacion: this.historicoMedicacion.filas(),
      estilosVida: this.estilosVida.filas(),
      centro: this.hoja.datos()?.centro,
      fallos: fallos(this.pautas, this.historicoMedicacion, this.estilosVida),
    };
    void this.printService.printPage(TratamientosPrintComponent, inputs, 'VLM_tratamientos.pdf');
  }

  printPrescripcionesAmbulatorias(): void {
    const inputs = {
      prescripcionesAmb: this.prescripcionesAmb.filas(),
      historicoMedicacionAmb: this.historicoMedicacionAmb.filas(),
      centro: this.hoja.datos()?.centro,
      fallos: fallos(this.mitadAbierta()),
      currentTab: this.currentTab(),
    };
    void this.printService.printPage(PrescripcionesAmbPrintComponent, inputs, 'VLM_Prescripciones_ambulatorias.pdf');
  }
}

const hayAlgo = (...listados: readonly Listado<any>[]) => listados.some(({ total }) => total() > 0);

/** The lists that could not be read. The printed page names them, so that it does not look complete. */
const fallos = (...listados: readonly Listado<any>[]) => listados.filter(({ estado }) => estado() === 'fallida').map(({ textos }) => textos().fallo);
