import { inject, Injectable, signal } from '@angular/core';
import { Router, type CanActivateFn } from '@angular/router';
import { CredencialAcceso } from '../config/app-constants';
import { EnvService } from '../config/env.service';
import { roles } from '../config/roles';
import type { Seccion } from '../api/paciente/paciente.records';

/** What the person on screen may do. Routes, menus and buttons ask here; asking in a template follows every change. */
@Injectable({ providedIn: 'root' })
export class PermisosService {
  private readonly envService = inject(EnvService);
  private readonly permisos = signal<ReadonlySet<string>>(new Set());
  readonly todos = this.permisos.asReadonly();

  /** Whether the person has at least one of these. */
  tiene = (...nombres: readonly string[]) => nombres.some((nombre) => this.permisos().has(nombre));

  /** What the sections of the patient data allow replaces what was allowed before. */
  cargar(secciones: readonly Seccion[] | null | undefined, credencial: number | undefined): void {
    const filas = (secciones ?? []).map(({ codigo, acceso }) =>
      codigo && acceso ? roles[codigo + acceso[0].toUpperCase() + acceso.slice(1)] : undefined,
    );
    const permisos = filas.filter((fila) => !!fila && this.esDeAqui(fila.plataforma)).flatMap((fila) => fila!.permisos);
    if (credencial === CredencialAcceso.kelnuFechaOEquivalente) permisos.push('citas_view');
    this.permisos.set(new Set(permisos));
  }

  add = (permiso: string) => this.permisos.update((permisos) => new Set([...permisos, permiso]));
  vaciar = () => this.permisos.set(new Set());

  private esDeAqui(plataforma: string | undefined): boolean {
    if (!plataforma) return true;
    if (!this.envService.isPhoneApp()) return plataforma === 'web';
    return plataforma === (this.envService.isPhoneAppIOS() ? 'ios' : 'android');
  }
}

/** Route data `permissions`: any one of `only` opens the route, and whoever has none is sent to `redirectTo`. */
export interface PermisosDeRuta {
  only: readonly string[];
  redirectTo: string;
}

export const permisos = (...only: string[]): PermisosDeRuta => ({ only, redirectTo: '/inicio' });

export const permissionsGuard: CanActivateFn = (route) => {
  const exigidos: PermisosDeRuta | undefined = route.data['permissions'];
  return !exigidos || inject(PermisosService).tiene(...exigidos.only) || inject(Router).parseUrl(exigidos.redirectTo);
};
