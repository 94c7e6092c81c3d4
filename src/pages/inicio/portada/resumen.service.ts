import { computed, inject, Injectable, signal } from '@angular/core';
import type { Cita } from '@core/api/citas/cita';
import type { Vacuna } from '@core/api/salud/vacunas.records';
import { GlobalService } from '@core/session/global.service';
import { PermisosService } from '@core/session/permisos.service';

/** The data of the summary on the home page. It is filled when the checks after the sign-in have ended. */
@Injectable()
export class ResumenService {
  private readonly globalService = inject(GlobalService);
  private readonly permisosService = inject(PermisosService);

  readonly citasVantea = signal<Cita[]>([]);
  readonly citasHCI = signal<Cita[]>([]);
  readonly vacunas = signal<Vacuna[]>([]);
  /** "fallida" when a list could not be read, because an unread list must not look like an empty one. */
  readonly estado = signal<'cargando' | 'completa' | 'fallida'>('cargando');
  readonly avisoInicio = signal(false);

  /** The server's notice for everybody, as HTML. */
  readonly textoAviso = computed(() =>
    this.avisoInicio() && this.permisosService.tiene('avisoInicio_view') ? this.globalService.getMsgFromPermission('avisoInicio_view') : '',
  );
}
