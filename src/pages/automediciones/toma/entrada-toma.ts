import { computed, inject, Injectable, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { catchError, map, tap, type Observable } from 'rxjs';
import { DgpsService } from '@core/api/mediciones/dgps.service';
import type { Toma, TomaPorCodigo } from '@core/api/mediciones/tomas.records';
import { TomasService } from '@core/api/mediciones/tomas.service';
import { UnsentData } from '@core/dialogs/unsent-data';
import { isReplyLost } from '@core/http/lost-reply';
import { checkIfDone, ifShown } from '@core/session/check-if-done';
import type { TextosEnvio } from '@shared/peticiones/envio';
import { DefinicionesService } from '../definiciones.service';
import { HelperTomasService } from '../helper-tomas.service';
import { medido } from '../valores';
import { BorradoresService } from './borradores.service';
import { TomaState } from './toma.state';

/** How many of the latest readings are searched for one whose save got no answer. */
const ULTIMAS = 200;

/** The first save of a reading, for today or for a past day. It keeps the typed values until the server has them. */
@Injectable()
export class EntradaToma {
  private readonly definiciones = inject(DefinicionesService);
  private readonly dgpsService = inject(DgpsService);
  private readonly helperTomas = inject(HelperTomasService);
  private readonly unsentData = inject(UnsentData);
  private readonly state = inject(TomaState);
  private readonly tomasService = inject(TomasService);
  private readonly checkIfDone = checkIfDone();

  /** The past day that the patient has chosen. */
  readonly dia = signal<number | null>(null);
  private readonly dudosas = signal<readonly { created: number; enviado: string }[]>([]);
  private readonly borrador = inject(BorradoresService).abrir(inject(ActivatedRoute).snapshot.url[0].path, {
    escrito: this.state.escrito,
    dia: this.dia,
    dudosas: this.dudosas,
  });
  /** True when the page opens with values from an earlier visit. */
  readonly recuperada = Object.values(this.borrador.anterior?.escrito() ?? {}).some(medido);

  /** The typed values, as texts. Only this first save sends texts. */
  private readonly medidos = computed(() =>
    Object.entries(this.state.escrito())
      .map(([codigo, escrito]) => ({ codigo, value: this.definiciones.escrito(codigo, escrito) }))
      .filter(({ value }) => medido(value)),
  );
  readonly empezada = computed(() => this.helperTomas.chequeaDgps(this.medidos()));

  constructor() {
    const { anterior } = this.borrador;
    if (anterior && this.recuperada) {
      this.state.escrito.set(anterior.escrito());
      this.dia.set(anterior.dia());
      this.dudosas.set(anterior.dudosas());
      this.borrador.conservar();
    }
  }

  /** @returns the stored reading, if its page is still on screen */
  async guardar(created: number, enviar: (toma: TomaPorCodigo) => Observable<Toma>, textos: TextosEnvio): Promise<TomaPorCodigo | undefined> {
    if (!this.empezada() || !this.state.comprobar()) return undefined;
    const dgps = this.dgpsService.transformDgps(this.medidos().map((dgp) => ({ ...dgp, created })));
    this.borrador.olvidar();
    const enviado = JSON.stringify([this.dia(), this.medidos()]);
    const antes = this.dudosas()
      .filter((dudosa) => dudosa.enviado === enviado)
      .map((dudosa) => dudosa.created);
    const nueva = enviar({ created, dgps }).pipe(
      this.checkIfDone(() => this.guardada([...antes, created])),
      tap({ error: (error) => isReplyLost(error) && this.dudosas.update((dudosas) => [...dudosas, { created, enviado }]) }),
    );
    const peticion = antes.length ? this.guardada(antes).pipe(catchError(() => nueva)) : nueva;
    // Marks the form as unsent. At a second attempt the patient types nothing new, but a reload during the save would lose the
    // values all the same.
    this.unsentData.note(document.getElementById('dgps')!);
    const hecho = await this.state.envio.guardar(peticion, textos);
    if (hecho === null) {
      this.borrador.conservar();
      // The values are kept, so the patient may leave without a question. A lost network still does not lead them away from this page.
      if (this.state.envio.enPantalla()) this.unsentData.arrived();
    } else {
      this.dudosas.set([]);
    }
    if (!hecho?.enPantalla) return undefined;
    this.state.mostrar(hecho.respuesta);
    return hecho.respuesta;
  }

  /**
   * Looks for a reading that was saved at one of these instants, and returns it as the answer to its save. The list asks for
   * the values to measure again.
   */
  private guardada(creadas: readonly number[]): Observable<Toma> {
    return this.tomasService.getListTomasPaciente(0, ULTIMAS).pipe(
      map((tomas) => tomas.find((toma) => creadas.includes(toma.created!))),
      ifShown(
        (toma) => !!toma,
        (toma) => ({ ...toma!, dgps: toma!.dgps?.map((dgp) => ({ ...dgp, id: null })) }),
      ),
    );
  }
}
