import { inject, Injectable } from '@angular/core';
import { defer, filter, map, of, type Observable } from 'rxjs';
import { AppConstants } from '../../config/app-constants';
import { PersonScope } from '../../auth/person-scope';
import { EnvService } from '../../config/env.service';
import { ModalDialogService } from '../../dialogs/modal-dialog.service';
import { translationMarker } from '../../texts/translation-marker';
import { textoICalendar } from './archivo-calendario';
import { CalendarioMovil } from './calendario-movil';
import { DevicePermissionService } from '../device-permission.service';
import type { EntradaCalendario } from './entrada-calendario';

/** The phone's own question must not come over a dialog that is still leaving. */
const PAUSA = 1_000;

/** Appointments in the patient's own calendar: on the phone in the phone's, on the web as a file. */
@Injectable({ providedIn: 'root' })
export class CalendarService {
  private readonly envService = inject(EnvService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly permissionService = inject(DevicePermissionService);
  private readonly personScope = inject(PersonScope);
  private readonly calendario = new CalendarioMovil();

  /** Whether a new appointment gets the reminder that is chosen here. */
  readonly ponAviso = () => this.calendario.ponAviso();

  /** The whole list. The outcome is told here. */
  descargarCalendario(entradas: readonly EntradaCalendario[]): void {
    if (this.envService.isPhoneApp()) void this.exportar(entradas);
    else guardar(textoICalendar(entradas));
  }

  /** One new appointment, with a reminder some minutes before. Ends without a value when the patient has read why it is not there. */
  downloadEvent(reminder: number | null, entrada: EntradaCalendario): Observable<1> {
    const motivo = translationMarker(
      'Velmora guarda la cita que acabas de solicitar en ficheros en el almacenamiento interno y en el calendario de tu dispositivo para que puedas verla sin entrar en la app',
    );
    return this.enMovil(async () => {
      if (!(await this.conPermiso(motivo))) return false;
      await this.calendario.anadirUno(entrada, reminder);
      return true;
    });
  }

  /**
   * Takes a cancelled appointment out. One that is not there is no failure.
   * @param siguen those that still stand: one of them may have the same title and hour
   */
  removeEvent(entrada: EntradaCalendario, siguen: readonly EntradaCalendario[] = []): Observable<1> {
    const motivo = translationMarker('Velmora quiere eliminar del calendario del dispositivo la cita seleccionada.');
    return this.enMovil(async () => {
      // Who never let the app look into the calendar has nothing of it there, and is not asked.
      const id = (await this.permissionService.comprobarPermisoLeerCalendario()) && (await this.calendario.buscar(entrada, siguen));
      if (!id) return true;
      if (!(await this.conPermiso(motivo, false))) return false;
      await this.calendario.quitar(id);
      return true;
    });
  }

  showErrorDialog(): void {
    this.modalDialogService.openDialog(translationMarker('No se ha podido guardar las citas.'));
  }

  private async exportar(entradas: readonly EntradaCalendario[]): Promise<void> {
    const motivo = translationMarker(
      'Velmora guarda tus citas en ficheros en el almacenamiento interno y en el calendario para poder verlas sin entrar en la app',
    );
    try {
      if (!(await this.conPermiso(motivo))) return;
    } catch {
      return;
    }
    try {
      await this.calendario.anadirTodos(entradas);
      this.modalDialogService.openDialog(translationMarker('Las citas se han añadido correctamente a tu calendario.'), { tipo: 'info' });
    } catch (error) {
      this.modalDialogService.openDialog(
        error === CalendarioMovil.SIN_CALENDARIO
          ? translationMarker('Ha habido un problema al crear el calendario. Inténtalo más tarde.')
          : translationMarker('Ha habido un problema al añadir las citas al calendario. Inténtalo más tarde.'),
      );
    }
  }

  /**
   * The patient reads why before the phone itself asks. Rejects when they cancel there; gives false when they do not
   * answer or have left, or refuse the phone and have read that nothing was saved.
   */
  private async conPermiso(motivo: string, guardar = true): Promise<boolean> {
    const ventanas = this.modalDialogService.dePagina();
    if (await this.permissionService.comprobarPermisoCalendario().catch(() => false)) return true;
    const respuesta = await ventanas.preguntar(motivo, { titulo: translationMarker('Atención'), tipo: 'info' });
    if (respuesta === 'no') throw 'cancelled';
    if (respuesta !== 'si') return false;
    const mismaPersona = this.personScope.claim();
    await new Promise((resolve) => setTimeout(resolve, PAUSA));
    if (!mismaPersona()) return false;
    try {
      await this.permissionService.requestPermisionCalendar();
      if (guardar) await this.permissionService.requestPermisionStorage();
      return true;
    } catch {
      this.showErrorDialog();
      return false;
    }
  }

  /** The web has no calendar of its own: there everything succeeds at once. */
  private readonly enMovil = (trabajo: () => Promise<boolean>): Observable<1> =>
    this.envService.isPhoneApp()
      ? defer(trabajo).pipe(
          filter(Boolean),
          map(() => 1 as const),
        )
      : of(1);
}

function guardar(texto: string): void {
  const enlace = document.createElement('a');
  enlace.href = URL.createObjectURL(new Blob([texto], { type: `text/x-vCalendar;charset=${document.characterSet}` }));
  enlace.download = AppConstants.citas.fileName;
  enlace.click();
  setTimeout(() => URL.revokeObjectURL(enlace.href), 60_000);
}
