import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, Injector, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { catchError, from, of, switchMap, type Observable } from 'rxjs';
import { CredencialAcceso } from '@core/config/app-constants';
import { SalaEnPantalla } from '@core/auth/sala-en-pantalla.service';
import { EnvService } from '@core/config/env.service';
import { GlobalService } from '@core/session/global.service';
import { PermisosService } from '@core/session/permisos.service';
import { TranslatePipe } from '@core/texts/translate';
import { BreakpointService } from '@shared/pantalla/breakpoint.service';
import { TisService } from '@shared/tis/tis.service';
import { MenuComponent } from '../menu/menu.component';
import { ContadoresService } from './contadores.service';
import { menuUsuario, salir } from './menus';

/** Shows who is signed in, whose record is open and what is new. It also leads to the patient's account. */
@Component({
  selector: 'header-usuario',
  templateUrl: './header-usuario.component.html',
  imports: [NgTemplateOutlet, RouterLink, TranslatePipe, MenuComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HeaderUsuarioComponent {
  /** Shows only the name and the way out. */
  readonly reducido = input.required<boolean>();

  private readonly globalService = inject(GlobalService);
  private readonly permisosService = inject(PermisosService);
  private readonly envService = inject(EnvService);
  private readonly breakpointService = inject(BreakpointService);
  private readonly contadores = inject(ContadoresService);
  private readonly sala = inject(SalaEnPantalla);

  /** Icons with a number, until the patient has looked at the page. */
  protected readonly avisos = [
    {
      nombre: 'Notificaciones',
      ruta: '/notificaciones',
      permiso: 'notificaciones_view',
      glifo: 'icon-comment',
      numero: this.contadores.nNotif,
      visto: 'vistoBadgeNotif',
    },
    { nombre: 'Citas', ruta: '/citas', permiso: 'citas_view', glifo: 'icon-bell', numero: this.contadores.nCitas, visto: 'vistoBadgeCitas' },
  ] as const;

  /** True when the store has a newer version of the phone app. A call does not ask, so that nothing disturbs it. */
  protected readonly updateApp = toSignal(
    this.envService.isPhoneApp() && !this.globalService.globalData().videollamada ? hayAppNueva(inject(Injector)) : of(false),
    { initialValue: false },
  );
  protected readonly globalData = this.globalService.globalData;
  /** The patient's name. A video consultation may be for somebody else than the signed-in person. */
  protected readonly userName = computed(() => this.sala.nombrePaciente() || this.globalService.nombreCompleto());
  protected readonly tiene = this.permisosService.tiene;
  protected readonly conIconos = computed(() => !this.reducido() && this.globalService.isCertCNC());
  /** The code of the signed-in person, while they look at somebody else's record. */
  protected readonly kelnuRepresentante = computed(() => {
    const { esRepresentado, datosRepresentante } = this.globalData();
    return !this.reducido() && esRepresentado ? datosRepresentante?.kelnu : null;
  });

  protected readonly entradas = computed(() => {
    if (this.reducido()) return [salir];
    const { representados, esRepresentado, datosRepresentante, limitarRepresentado, sinPassword, credencialAcceso } = this.globalData();
    return menuUsuario({
      representaAOtros: representados.length > 0,
      actuaPorOtro: !representados.length && esRepresentado && !!datosRepresentante,
      esRepresentado,
      limitarRepresentado,
      sinPassword: !!sinPassword && credencialAcceso === CredencialAcceso.certificadoOEquivalente,
      sinPie: this.envService.isPhoneApp() || this.breakpointService.isXS(),
      updateApp: this.updateApp(),
    });
  });

  protected visto(badge: 'vistoBadgeNotif' | 'vistoBadgeCitas'): void {
    this.globalService.update({ [badge]: true });
  }

  protected readonly showTIS = inject(TisService).showTIS;
}

/** This code loads only on a phone, because only a phone needs it. */
function hayAppNueva(injector: Injector): Observable<boolean> {
  return from(import('@core/device/update.service')).pipe(
    switchMap(({ UpdateService }) => injector.get(UpdateService).actualizarApp()),
    catchError(() => of(false)),
  );
}
