import { inject, Injectable } from '@angular/core';
import type { TipoDestacadoCitacion } from '@core/api/paciente/paciente.records';
import { EnvService } from '@core/config/env.service';
import { GlobalService } from '@core/session/global.service';
import { PermisosService } from '@core/session/permisos.service';
import type { Paginas } from '@env/comunes';
import { BreakpointService } from '@shared/pantalla/breakpoint.service';

/** Who sees an element. All the given conditions must be true; of the permissions, one is enough. */
export interface Condicion {
  permisos?: readonly string[];
  /** True: only for patients who may only book. False: not for them. */
  soloCitas?: boolean;
  /** Only while this booking campaign runs. */
  campania?: TipoDestacadoCitacion;
  /** Only in the phone app. */
  soloApp?: boolean;
  /** Only in windows at least 768 px wide. */
  soloAncho?: boolean;
}

/** A menu entry: its text, and the one thing that it does. */
export interface Entrada extends Condicion {
  texto: string;
  ruta?: string;
  /** An outside page, by its name in the settings. */
  pagina?: keyof Paginas;
  /** Runs instead of a navigation. It may call `inject()`, like a route guard. */
  accion?: () => unknown;
  /** True for the current choice, for example the current language. */
  actual?: boolean;
  icono?: string;
  /** Makes the entry stand out. */
  resaltada?: boolean;
  /** A small number after the text. */
  marca?: string;
  /** The entry is never marked as the current page. */
  sinMarcar?: boolean;
}

/** Checks conditions for the person on screen. In a template or a `computed`, the answer follows every change. */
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
