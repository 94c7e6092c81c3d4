import { computed, inject, Injectable, signal } from '@angular/core';
import { Router } from '@angular/router';
import { DgpsService } from '@core/api/mediciones/dgps.service';
import type { TomaPorCodigo } from '@core/api/mediciones/tomas.records';
import { ventanas } from '@core/dialogs/ventanas';
import { translationMarker as t } from '@core/texts/translation-marker';
import { formulario } from '@shared/formularios/formulario';
import { carga } from '@shared/peticiones/carga';
import { DefinicionesService } from '../definiciones.service';
import { EnvioTomas } from '../envio-tomas';
import { HelperTomasService } from '../helper-tomas.service';
import type { Escrito } from '../valores';

/**
 * What a page with one reading shows, whether it is new, of a past day or stored. The page provides it.
 *
 *     definiciones    the kinds to measure
 *     escrito         what stands in the fields
 *     toma            what the server holds: typing never changes it
 *     editable        the fields are on show, and not how the reading stands
 */
@Injectable()
export class TomaState {
  private readonly definicionesService = inject(DefinicionesService);
  private readonly dgpsService = inject(DgpsService);
  private readonly helperTomas = inject(HelperTomasService);
  private readonly router = inject(Router);
  private readonly ventanas = ventanas();
  readonly envio = new EnvioTomas();

  readonly falloDefiniciones = t('No se pudieron cargar las mediciones que tienes pendientes. Inténtalo más tarde.');
  /** They are there already when the patient comes from the list. */
  readonly definiciones = carga(
    () => this.definicionesService.getDatosDgps(),
    () => this.ventanas.avisar(this.falloDefiniciones),
    { sigue: () => false },
  );

  readonly escrito = signal<Escrito>({});
  readonly toma = signal<TomaPorCodigo>({ dgps: {} });
  private readonly fase = signal<'escribir' | 'ver' | 'guardada'>('escribir');
  /** The care team asks for nothing. */
  readonly sinNada = computed(
    () => this.fase() === 'escribir' && this.definiciones.estado() === 'lista' && !Object.keys(this.definicionesService.dgpsInfo()).length,
  );
  readonly editable = computed(() => this.fase() === 'escribir' && !this.sinNada());
  readonly guardada = computed(() => this.fase() === 'guardada');

  private readonly form = formulario({});
  /** An attempt to save. The fault may stand far above the button, which leads to it. */
  comprobar = () => this.form.comprobar(this.sinFallos());

  /** A stored value that is left as it was is not sent, and so holds nothing back. */
  private readonly sinFallos = computed(() =>
    Object.entries(this.escrito()).every(
      ([codigo, texto = '']) => texto === this.textoGuardado(codigo) || !this.definicionesService.fallo(codigo, texto),
    ),
  );

  /** Begins with a stored reading. */
  abrir(toma: TomaPorCodigo, editable: boolean): void {
    this.toma.set(toma);
    this.escrito.set(Object.fromEntries(Object.keys(toma.dgps).map((codigo) => [codigo, this.textoGuardado(codigo)])));
    this.fase.set(editable ? 'escribir' : 'ver');
  }

  /** The server has it: the fields give way to the care team's answers. */
  mostrar(toma: TomaPorCodigo): void {
    this.toma.set(toma);
    this.fase.set('guardada');
    this.descartar();
    this.helperTomas.scrollDgps();
  }

  /** Values that the care team doubts are told here, and asked for again on the list. */
  async informarDudas(respuesta: TomaPorCodigo): Promise<void> {
    if (this.dgpsService.repetirMedicion(respuesta) && (await this.envio.informar(Object.values(respuesta.dgps)))) this.volver();
  }

  descartar = () => this.escrito.set({});
  volver = () => void this.router.navigateByUrl('/monitorizacion');

  private textoGuardado = (codigo: string) => this.definicionesService.texto(codigo, this.toma().dgps[codigo]?.value);
}
