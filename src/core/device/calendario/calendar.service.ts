import { inject, Injectable } from '@angular/core';
import { concatMap, defer, EMPTY, of, throwError, type Observable } from 'rxjs';
import { AppConstants } from '../../config/app-constants';
import { PersonScope } from '../../auth/person-scope';
import { EnvService } from '../../config/env.service';
import { ModalDialogService } from '../../dialogs/modal-dialog.service';
import { DevicePlugin } from '../../plugins/device.plugin';
import { GlobalService } from '../../session/global.service';
import { translationMarker } from '../../texts/translation-marker';
import { toICalendar } from './archivo-calendario';
import { CalendarioMovil } from './calendario-movil';
import { DevicePermissionService } from '../device-permission.service';
import type { EntradaCalendario } from './entrada-calendario';

/** The phone's own question must not open over our dialog while that is still closing. */
const PAUSE = 1_000;

/**
 * Tells whether the app may use the phone's calendar. `cancelado` means that the patient answered our own question with no.
 * `sin permiso` covers the cases that need no further message: the patient did not answer, has left, or refused the phone's
 * question and has read that only the calendar lacks the change.
 */
type Permiso = 'dado' | 'cancelado' | 'sin permiso';

/** Writes appointments into the patient's own calendar: into the phone's calendar in the app, into a file on the web. */
@Injectable({ providedIn: 'root' })
export class CalendarService {
  private readonly envService = inject(EnvService);
  private readonly globalService = inject(GlobalService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly permissionService = inject(DevicePermissionService);
  private readonly personScope = inject(PersonScope);
  private readonly calendario = new CalendarioMovil();

  private readonly onScreen = () => this.globalService.globalData().kelnu ?? '';
  private readonly withName = (entrada: EntradaCalendario) => ({ ...entrada, persona: this.globalService.nombreCompleto() });

  /** True when the reminder that the patient chooses in the app is used for a new appointment. */
  readonly setsReminder = () => this.calendario.ponAviso();

  /** Adds the whole list, and shows the progress and the outcome. The promise never rejects. */
  async descargarCalendario(citas: readonly EntradaCalendario[]): Promise<void> {
    const entradas = citas.map(this.withName);
    if (this.envService.isPhoneApp()) await this.exportAll(entradas);
    else saveFile(toICalendar(entradas));
  }

  /**
   * Adds one new appointment, with a reminder some minutes before. Emits false when the patient has left the phone's own
   * editor without saving. Completes without a value when the patient has read why the appointment was not added.
   */
  downloadEvent(reminder: number | null, cita: EntradaCalendario): Observable<boolean> {
    const entrada = this.withName(cita);
    const motivo = translationMarker(
      'Velmora guarda la cita que acabas de solicitar en ficheros en el almacenamiento interno y en el calendario de tu dispositivo para que puedas verla sin entrar en la app',
    );
    const quien = this.onScreen();
    return this.onPhone(async () => {
      const permiso = await this.askPermission(motivo);
      return permiso === 'dado' ? this.calendario.anadirUno(entrada, quien, reminder) : permiso;
    });
  }

  /**
   * Removes a cancelled appointment. An appointment that is not in the calendar is no error.
   * @param siguen the appointments that remain, because one of them may have the same title and hour
   */
  removeEvent(cita: EntradaCalendario, siguen: readonly EntradaCalendario[] = []): Observable<boolean> {
    const motivo = translationMarker('Velmora quiere eliminar del calendario del dispositivo la cita seleccionada.');
    const quien = this.onScreen();
    return this.onPhone(async () => {
      // A patient who never gave access to the calendar has no appointments in it, and is not asked. If the phone refuses the
      // search, the appointment counts as not found.
      const id =
        (await this.permissionService.comprobarPermisoLeerCalendario()) &&
        (await this.calendario.buscar(this.withName(cita), quien, siguen.map(this.withName)).catch(() => undefined));
      if (!id) return 'dado';
      const permiso = await this.askPermission(motivo, false);
      if (permiso === 'dado') await this.calendario.quitar(id);
      return permiso;
    });
  }

  private async exportAll(entradas: readonly EntradaCalendario[]): Promise<void> {
    const motivo = translationMarker(
      'Velmora guarda tus citas en ficheros en el almacenamiento interno y en el calendario para poder verlas sin entrar en la app',
    );
    const quien = this.onScreen();
    const ventanas = this.modalDialogService.ofPage();
    if ((await this.askPermission(motivo)) !== 'dado') return;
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

  /** Tells the patient the reason before the phone asks. An iPhone's own question already tells the reason. */
  private async askPermission(motivo: string, guardar = true): Promise<Permiso> {
    const ventanas = this.modalDialogService.ofPage();
    if (await this.permissionService.comprobarPermisoCalendario().catch(() => false)) return 'dado';
    if (!DevicePlugin.isIOS()) {
      const respuesta = await ventanas.preguntar(motivo, { titulo: translationMarker('Atención'), tipo: 'info' });
      if (respuesta !== 'si') return respuesta === 'no' ? 'cancelado' : 'sin permiso';
      const mismaPersona = this.personScope.claim();
      await new Promise((resolve) => setTimeout(resolve, PAUSE));
      if (!mismaPersona()) return 'sin permiso';
    }
    try {
      await this.permissionService.requestPermisionCalendar();
      if (guardar) await this.permissionService.requestPermisionStorage();
      return 'dado';
    } catch {
      this.showErrorDialog(guardar);
      return 'sin permiso';
    }
  }

  /** The patient may have booked or cancelled a moment ago, and must not believe that it has failed. */
  private showErrorDialog(guardar: boolean): void {
    const sigue = guardar
      ? translationMarker('Tus citas siguen en pie. Solo falta añadirlas al calendario del teléfono.')
      : translationMarker('La cita está anulada. Solo falta quitarla del calendario del teléfono.');
    this.modalDialogService.openDialog([sigue, translationMarker('Da permiso a Velmora en los ajustes del teléfono.')], { tipo: 'info' });
  }

  /** On the web there is no calendar to write into, so everything succeeds at once. */
  private onPhone(trabajo: () => Promise<Permiso | boolean>): Observable<boolean> {
    if (!this.envService.isPhoneApp()) return of(true);
    return defer(trabajo).pipe(
      concatMap((fin) => {
        if (fin === 'cancelado') return throwError(() => fin);
        return fin === 'sin permiso' ? EMPTY : of(fin !== false);
      }),
    );
  }
}

function saveFile(texto: string): void {
  const enlace = document.createElement('a');
  enlace.href = URL.createObjectURL(new Blob([texto], { type: `text/x-vCalendar;charset=${document.characterSet}` }));
  enlace.download = AppConstants.citas.fileName;
  enlace.click();
  setTimeout(() => URL.revokeObjectURL(enlace.href), 60_000);
}
