import { inject, Injectable } from '@angular/core';
import type { TipoDestacadoCitacion } from '@core/api/paciente/paciente.records';
import { EnvService } from '@core/config/env.service';
import { GlobalService } from '@core/session/global.service';
import { PermisosService } from '@core/session/permisos.service';
import type { Paginas } from '@env/comunes';
import { BreakpointService } from '@shared/pantalla/breakpoint.service';

/** Who sees something. All that is named here must hold; of the permissions, any one. */
export interface Condicion {
  permisos?: readonly string[];
  /** True: just for those who may only book. False: not for them. */
  soloCitas?: boolean;
  /** Only while this booking campaign runs. */
  campania?: TipoDestacadoCitacion;
  /** Only in the phone app. */
  soloApp?: boolean;
  /** Only where the window is 768 px wide or wider. */
  soloAncho?: boolean;
}

/** A line of a menu: what it says, and the one thing that it does. */
export interface Entrada extends Condicion {
  texto: string;
  ruta?: string;
  /** A page outside, by its name in the settings. */
  pagina?: keyof Paginas;
  /** What it does in place of leading somewhere. It may `inject()`, as a route's guard does. */
  accion?: () => unknown;
  /** Of several choices, the one that holds. */
  actual?: boolean;
  icono?: string;
  /** Stands out among the others. */
  resaltada?: boolean;
  /** A small figure behind the text. */
  marca?: string;
  /** Never shown as the page that one is on. */
  sinMarcar?: boolean;
}

/** Judges conditions by the person on screen. Asked in a template or a `computed`, the answer follows every change. */
@Injectable({ providedIn: 'root' })
export class CondicionService {
  private readonly globalService = inject(GlobalService);
  private readonly permisosService = inject(PermisosService);
  private readonly envService = inject(EnvService);
  private readonly breakpointService = inject(BreakpointService);

  cumple({ permisos, soloCitas, campania, soloApp, soloAncho }: Condicion): boolean {
    const { tipoDestacadoCitacion } = this.globalService.globalData();
    return (
      (!permisos || this.permisosService.tiene(...permisos)) &&
      (soloCitas === undefined || soloCitas === this.globalService.soloCitas()) &&
      (campania === undefined || campania === tipoDestacadoCitacion) &&
      (!soloApp || this.envService.isPhoneApp()) &&
      (!soloAncho || !this.breakpointService.isXS())
    );
  }

  visibles = <C extends Condicion>(lista: readonly C[]): C[] => lista.filter((elemento) => this.cumple(elemento));
}
