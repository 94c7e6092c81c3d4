import { computed, inject, Injectable } from '@angular/core';
import { Router, type CanActivateFn } from '@angular/router';
import { EnvService } from '../config/env.service';
import { roles } from '../config/roles';
import { PersonScope } from '../auth/person-scope';
import { GlobalService } from './global.service';

/** What the person on the screen may do. Routes, menus and buttons use it. In a template, the answer follows every change. */
@Injectable({ providedIn: 'root' })
export class PermisosService {
  private readonly envService = inject(EnvService);
  private readonly globalService = inject(GlobalService);
  private readonly secciones = computed(() => this.globalService.globalData().secciones);
  /** Permissions that a page has added since. */
  private readonly sueltos = inject(PersonScope).signal((): string[] => []);

  /** Follows the record, so the permissions disappear together with the record. */
  readonly todos = computed((): ReadonlySet<string> => {
    const filas = (this.secciones() ?? []).map(({ codigo, acceso }) =>
      codigo && acceso ? roles[codigo + acceso[0].toUpperCase() + acceso.slice(1)] : undefined,
    );
    const permisos = filas.flatMap((fila) => (fila && this.esDeAqui(fila.plataforma) ? fila.permisos : []));
    return new Set([...permisos, ...(this.globalService.soloCitas() ? ['citas_view'] : []), ...this.sueltos()]);
  });

  /** True when the person has at least one of these permissions. */
  tiene = (...nombres: readonly string[]) => nombres.some((nombre) => this.todos().has(nombre));

  anadir = (permiso: string) => this.sueltos.update((permisos) => [...permisos, permiso]);

  private esDeAqui(plataforma: string | undefined): boolean {
    if (!plataforma) return true;
    if (!this.envService.isPhoneApp()) return plataforma === 'web';
    return plataforma === (this.envService.isPhoneAppIOS() ? 'ios' : 'android');
  }
}

/** The route data `permissions`: any permission in `only` opens the route. A person without one goes to `redirectTo`. */
export interface PermisosDeRuta {
  only: readonly string[];
  redirectTo: string;
}

export const permisos = (...only: string[]): PermisosDeRuta => ({ only, redirectTo: '/inicio' });

export const PermisosGuard: CanActivateFn = (route) => {
  const exigidos: PermisosDeRuta | undefined = route.data['permissions'];
  return !exigidos || inject(PermisosService).tiene(...exigidos.only) || inject(Router).parseUrl(exigidos.redirectTo);
};
