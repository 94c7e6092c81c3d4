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
 * The state of a page with one reading: a new one, one of a past day or a stored one. The page provides it.
 *
 *     definiciones    the kinds to measure
 *     escrito         the texts in the fields
 *     toma            the reading that the server has: typing never changes it
 *     editable        true while the page shows the fields, and false when it shows the result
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
  /** Already there when the patient comes from the list. */
  readonly definiciones = carga(
    () => this.definicionesService.getDatosDgps(),
    () => this.ventanas.avisar(this.falloDefiniciones),
    { sigue: () => false },
  );

  readonly escrito = signal<Escrito>({});
  readonly toma = signal<TomaPorCodigo>({ dgps: {} });
  private readonly fase = signal<'escribir' | 'ver' | 'guardada'>('escribir');
  /** True when the care team wants nothing measured. */
  readonly sinNada = computed(
    () => this.fase() === 'escribir' && this.definiciones.estado() === 'lista' && !Object.keys(this.definicionesService.dgpsInfo()).length,
  );
  readonly editable = computed(() => this.fase() === 'escribir' && !this.sinNada());
  readonly guardada = computed(() => this.fase() === 'guardada');

  private readonly form = formulario({});
  /** Call this before saving. It leads the patient to the first error, which may be far above the button. */
  comprobar = () => this.form.comprobar(this.sinFallos());

  /** True when no value to send has an error. A stored value without a change is not sent, so its error does not count. */
  private readonly sinFallos = computed(() =>
    Object.entries(this.escrito()).every(
      ([codigo, texto = '']) => texto === this.textoGuardado(codigo) || !this.definicionesService.fallo(codigo, texto),
    ),
  );

  /** Starts with a stored reading. */
  abrir(toma: TomaPorCodigo, editable: boolean): void {
    this.toma.set(toma);
    this.escrito.set(Object.fromEntries(Object.keys(toma.dgps).map((codigo) => [codigo, this.textoGuardado(codigo)])));
    this.fase.set(editable ? 'escribir' : 'ver');
  }

  /** Called when the server has the reading: the care team's answers replace the fields. */
  mostrar(toma: TomaPorCodigo): void {
    this.toma.set(toma);
    this.fase.set('guardada');
    this.descartar();
    this.helperTomas.scrollDgps();
  }

  /** Tells the patient about values that the care team doubts. The list asks them to measure these values again. */
  async informarDudas(respuesta: TomaPorCodigo): Promise<void> {
    if (this.dgpsService.repetirMedicion(respuesta) && (await this.envio.informar(Object.values(respuesta.dgps)))) this.volver();
  }

  descartar = () => this.escrito.set({});
  /** Back from the list must not open the form again: without its values, it would seem that nothing was saved. */
  volver = () => void this.router.navigateByUrl('/monitorizacion', { replaceUrl: true });

  private textoGuardado = (codigo: string) => this.definicionesService.texto(codigo, this.toma().dgps[codigo]?.value);
}
