import { inject, Injectable, signal } from '@angular/core';
import { SalaEnPantalla } from '../auth/sala-en-pantalla.service';
import { AppConstants } from '../config/app-constants';
import { EnvService } from '../config/env.service';
import { ModalDialogService } from '../dialogs/modal-dialog.service';
import { I18nService } from '../texts/i18n.service';
import { translationMarker } from '../texts/translation-marker';
import { AuthenticationService } from './authentication.service';
import { IdleService } from './idle.service';

/** Ends the session when nobody uses it. The web asks first, and counts down in the page's title. */
@Injectable({ providedIn: 'root' })
export class SessionTimeoutService {
  private readonly idle = inject(IdleService);
  private readonly envService = inject(EnvService);
  private readonly i18nService = inject(I18nService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly sala = inject(SalaEnPantalla);
  private readonly authenticationService = inject(AuthenticationService);

  /** The title during the last seconds of the session; empty at other times. */
  readonly countdown = signal('');
  /** True after such an end, until the next sign-in. The sign-in page tells the patient why the session has ended. */
  readonly hasTimedOut = signal(false);
  private asking = false;

  constructor() {
    this.idle.onIdleStart.subscribe(() => (this.envService.isPhoneApp() ? this.timeOut() : void this.ask()));
    this.idle.onTimeoutWarning.subscribe((seconds) => {
      if (this.asking) this.countdown.set(seconds + this.i18nService.instant(translationMarker(' seg para que expire la sesión!')));
    });
    this.idle.onTimeout.subscribe(() => this.timeOut());
  }

  private timeOut(): void {
    this.hasTimedOut.set(true);
    this.authenticationService.logout({ expired: true });
  }

  private async ask(): Promise<void> {
    // A consultation continues, whatever happens to the session behind it.
    if (this.asking || this.sala.quien() !== 'sesion') return;
    this.asking = true;
    const minutes = Math.round(AppConstants.timeIdle / 60);
    const [llevas, pregunta] = [translationMarker('Llevas'), translationMarker('mins sin actividad. ¿Quieres salir?')].map(
      this.i18nService.instant,
      this.i18nService,
    );
    const respuesta = await this.modalDialogService.preguntar(`${llevas} ${minutes} ${pregunta}`, {
      titulo: translationMarker('AVISO'),
      respuestas: { si: translationMarker('Sí'), no: translationMarker('No') },
      clases: { si: 'btn btn-danger', no: 'btn btn-primary' },
      showCloseButton: 'fixed',
    });
    this.asking = false;
    this.countdown.set('');
    if (respuesta === 'si') this.authenticationService.logout();
  }
}
