import { inject, Injectable } from '@angular/core';
import { concatMap, defer, EMPTY, of, throwError, type Observable } from 'rxjs';
import { AppConstants } from '../../config/app-constants';
import { PersonScope } from '../../auth/person-scope';
import { EnvService } from '../../config/env.service';
import { ModalDialogService } from '../../dialogs/modal-dialog.service';
import { DevicePlugin } from '../../plugins/device.plugin';
import { GlobalService } from '../../session/global.service';
import { translationMarker } from '../../texts/translation-marker';
import { textoICalendar } from './archivo-calendario';
import { CalendarioMovil } from './calendario-movil';
import { DevicePermissionService } from '../device-permission.service';
import type { EntradaCalendario } from './entrada-calendario';

/** The phone's own question must not come over a dialog that is still leaving. */
const PAUSA = 1_000;

/**
 * Whether the app may use the phone's calendar. `cancelado` is the patient's no to our own question; `sin permiso` all else that
 * wants no further word: they did not answer or have left, or refused the phone and have read that nothing was saved.
 */
type Permiso = 'dado' | 'cancelado' | 'sin permiso';

/** Appointments in the patient's own calendar: on the phone in the phone's, on the web as a file. */
@Injectable({ providedIn: 'root' })
export class CalendarService {
  private readonly envService = inject(EnvService);
  private readonly globalService = inject(GlobalService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly permissionService = inject(DevicePermissionService);
  private readonly personScope = inject(PersonScope);
  private readonly calendario = new CalendarioMovil();

  private readonly enPantalla = () => this.globalService.globalData().kelnu ?? '';
  private readonly conNombre = (entrada: EntradaCalendario) => ({ ...entrada, persona: this.globalService.nombreCompleto() });

  /** Whether a new appointment gets the reminder that is chosen here. */
  readonly ponAviso = () => this.calendario.ponAviso();

  /** The whole list. Its progress and its outcome are told here; it never rejects. */
  async descargarCalendario(citas: readonly EntradaCalendario[]): Promise<void> {
    const entradas = citas.map(this.conNombre);
    if (this.envService.isPhoneApp()) await this.exportar(entradas);
    else guardar(textoICalendar(entradas));
  }

  /**
   * One new appointment, with a reminder some minutes before. False when the patient has left the phone's own editor without it; ends
   * without a value when they have read why it is not there.
   */
  downloadEvent(reminder: number | null, cita: EntradaCalendario): Observable<boolean> {
    const entrada = this.conNombre(cita);
    const motivo = translationMarker(
      'Velmora guarda la cita que acabas de solicitar en ficheros en el almacenamiento interno y en el calendario de tu dispositivo para que puedas verla sin entrar en la app',
    );
    const quien = this.enPantalla();
    return this.enMovil(async () => {
      const permiso = await this.pedirPermiso(motivo);
      return permiso === 'dado' ? this.calendario.anadirUno(entrada, quien, reminder) : permiso;
    });
  }

  /**
   * Takes a cancelled appointment out. One that is not there is no failure.
   * @param siguen those that still stand: one of them may have the same title and hour
   */
  removeEvent(cita: EntradaCalendario, siguen: readonly EntradaCalendario[] = []): Observable<boolean> {
    const motivo = translationMarker('Velmora quiere eliminar del calendario del dispositivo la cita seleccionada.');
    const quien = this.enPantalla();
    return this.enMovil(async () => {
      // A patient who never let the app look into the calendar has no entry of it there, and is not asked. A search that the phone refuses finds none.
      const id =
        (await this.permissionService.comprobarPermisoLeerCalendario()) &&
        (await this.calendario.buscar(this.conNombre(cita), quien, siguen.map(this.conNombre)).catch(() => undefined));
      if (!id) return 'dado';
      const permiso = await this.pedirPermiso(motivo, false);
      if (permiso === 'dado') await this.calendario.quitar(id);
      return permiso;
    });
  }

  showErrorDialog(): void {
    this.modalDialogService.openDialog([
      translationMarker('No se ha podido guardar las citas.'),
      translationMarker('Da permiso a Velmora en los ajustes del teléfono.'),
    ]);
  }

  private async exportar(entradas: readonly EntradaCalendario[]): Promise<void> {
    const motivo = translationMarker(
      'Velmora guarda tus citas en ficheros en el almacenamiento interno y en el calendario para poder verlas sin entrar en la app',
    );
    const quien = this.enPantalla();
    const ventanas = this.modalDialogService.dePagina();
    if ((await this.pedirPermiso(motivo)) !== 'dado') return;
    try {
      await ventanas.progreso(this.calendario.anadirTodos(entradas, quien), translationMarker('Guardando...'));
      this.modalDialogService.openDialog(translationMarker('Las citas se han añadido correctamente a tu calendario.'), { tipo: 'info' });
    } catch (error) {
      this.modalDialogService.openDialog(
        error === CalendarioMovil.SIN_CALENDARIO
          ? translationMarker('Ha habido un problema al crear el calendario. Inténtalo más tarde.')
          : translationMarker('Ha habido un problema al añadir las citas al calendario. Inténtalo más tarde.'),
      );
    }
  }

  /** The patient reads why before the phone itself asks. An iPhone's own question says it. */
  private async pedirPermiso(motivo: string, guardar = true): Promise<Permiso> {
    const ventanas = this.modalDialogService.dePagina();
    if (await this.permissionService.comprobarPermisoCalendario().catch(() => false)) return 'dado';
    if (!DevicePlugin.isIOS()) {
      const respuesta = await ventanas.preguntar(motivo, { titulo: translationMarker('Atención'), tipo: 'info' });
      if (respuesta !== 'si') return respuesta === 'no' ? 'cancelado' : 'sin permiso';
      const mismaPersona = this.personScope.claim();
      await new Promise((resolve) => setTimeout(resolve, PAUSA));
      if (!mismaPersona()) return 'sin permiso';
    }
    try {
      await this.permissionService.requestPermisionCalendar();
      if (guardar) await this.permissionService.requestPermisionStorage();
      return 'dado';
    } catch {
      this.showErrorDialog();
      return 'sin permiso';
    }
  }

  /** The web has no calendar of its own: there everything succeeds at once. */
  private enMovil(trabajo: () => Promise<Permiso | boolean>): Observable<boolean> {
    if (!this.envService.isPhoneApp()) return of(true);
    return defer(trabajo).pipe(
      concatMap((fin) => {
        if (fin === 'cancelado') return throwError(() => fin);
        return fin === 'sin permiso' ? EMPTY : of(fin !== false);
      }),
    );
  }
}

function guardar(texto: string): void {
  const enlace = document.createElement('a');
  enlace.href = URL.createObjectURL(new Blob([texto], { type: `text/x-vCalendar;charset=${document.characterSet}` }));
  enlace.download = AppConstants.citas.fileName;
  enlace.click();
  setTimeout(() => URL.revokeObjectURL(enlace.href), 60_000);
}
