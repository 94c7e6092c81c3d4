import { inject, Injectable } from '@angular/core';
import { defer, filter, map, of, type Observable } from 'rxjs';
import { AppConstants } from '../config/app-constants';
import { PersonScope } from '../auth/person-scope';
import { EnvService } from '../config/env.service';
import { ModalDialogService } from '../dialogs/modal-dialog.service';
import { translationMarker } from '../texts/translation-marker';
import { textoICalendar, type EventoFichero } from './archivo-calendario';
import { CalendarioMovil } from './calendario-movil';
import { DevicePermissionService } from './device-permission.service';
import type { EventoCalendario } from '../plugins/calendar.plugin';

const MEDIA_HORA = 30 * 60_000;
/** The phone's own question must not come over a dialog that is still leaving. */
const PAUSA = 1_000;

/** Appointments in the patient's own calendar: on the phone in the phone's, on the web as a file. */
@Injectable({ providedIn: 'root' })
export class CalendarService {
  private readonly envService = inject(EnvService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly permissionService = inject(DevicePermissionService);
  private readonly calendario = new CalendarioMovil();
  private readonly events = inject(PersonScope).own((): EventoCalendario[] => []);

  emptyEvents(): void {
    this.events().length = 0;
  }

  /** One more appointment for the next `descargarCalendario` on the phone. */
  addEvent(title: string, notes: string, location: string, start: Date | string | number): void {
    this.events().push(evento(title, notes, location, start));
  }

  /** The whole list: on the phone what `addEvent` has gathered, on the web the given events. */
  descargarCalendario(eventos: readonly EventoFichero[]): void {
    if (this.envService.isPhoneApp()) void this.exportar();
    else guardar(textoICalendar(eventos));
  }

  /** One new appointment, with a reminder some minutes before. Ends without a value when the patient has read why it is not there. */
  downloadEvent(reminder: number | null, title: string, notes: string, location: string, start: Date | string | number): Observable<1> {
    const motivo = translationMarker(
      'Velmora guarda la cita que acabas de solicitar en ficheros en el almacenamiento interno y en el calendario de tu dispositivo para que puedas verla sin entrar en la app',
    );
    return this.enMovil(async () => {
      if (!(await this.conPermiso(motivo))) return false;
      await this.calendario.anadirUno(evento(title, notes, location, start), reminder);
      return true;
    });
  }

  /** Takes a cancelled appointment out. One that is not there is no failure. */
  removeEvent(event: EventoCalendario): Observable<1> {
    const motivo = translationMarker('Velmora quiere eliminar del calendario del dispositivo la cita seleccionada.');
    return this.enMovil(async () => {
      // Who never let the app look into the calendar has nothing of it there, and is not asked.
      const id = (await this.permissionService.comprobarPermisoLeerCalendario()) && (await this.calendario.buscar(event));
      if (!id) return true;
      if (!(await this.conPermiso(motivo, false))) return false;
      await this.calendario.quitar(id);
      return true;
    });
  }

  showErrorDialog(): void {
    this.modalDialogService.openDialog(translationMarker('No se ha podido guardar las citas.'));
  }

  private async exportar(): Promise<void> {
    const motivo = translationMarker(
      'Velmora guarda tus citas en ficheros en el almacenamiento interno y en el calendario para poder verlas sin entrar en la app',
    );
    try {
      if (!(await this.conPermiso(motivo))) return;
    } catch {
      return;
    }
    try {
      await this.calendario.anadirTodos(this.events());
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
   * answer, or refuse the phone and have read that nothing was saved.
   */
  private async conPermiso(motivo: string, guardar = true): Promise<boolean> {
    const ventanas = this.modalDialogService.dePagina();
    if (await this.permissionService.comprobarPermisoCalendario().catch(() => false)) return true;
    const respuesta = await ventanas.preguntar(motivo, { titulo: translationMarker('Atención'), tipo: 'info' });
    if (respuesta === 'no') throw 'cancelled';
    if (respuesta !== 'si') return false;
    await new Promise((resolve) => setTimeout(resolve, PAUSA));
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

function evento(title: string, notes: string, location: string, start: Date | string | number): EventoCalendario {
  const startDate = new Date(start);
  return { title, notes, location, startDate, endDate: new Date(startDate.getTime() + MEDIA_HORA) };
}

function guardar(texto: string): void {
  const enlace = document.createElement('a');
  enlace.href = URL.createObjectURL(new Blob([texto], { type: `text/x-vCalendar;charset=${document.characterSet}` }));
  enlace.download = AppConstants.citas.fileName;
  enlace.click();
  setTimeout(() => URL.revokeObjectURL(enlace.href), 60_000);
}
