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
export class InactividadService {
  private readonly idle = inject(IdleService);
  private readonly envService = inject(EnvService);
  private readonly i18nService = inject(I18nService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly authenticationService = inject(AuthenticationService);

  /** The title during the last seconds of the session; empty at other times. */
  readonly cuentaAtras = signal('');
  private readonly sala = inject(SalaEnPantalla);
  /** True from such an end to the next sign-in, whose page tells the patient why the session has ended. */
  readonly haCerrado = signal(false);
  private preguntando = false;

  constructor() {
    this.idle.onIdleStart.subscribe(() => (this.envService.isPhoneApp() ? this.acabar() : void this.preguntar()));
    this.idle.onTimeoutWarning.subscribe((segundos) => {
      if (this.preguntando) this.cuentaAtras.set(segundos + this.i18nService.instant(translationMarker(' seg para que expire la sesión!')));
    });
    this.idle.onTimeout.subscribe(() => this.acabar());
  }

  private acabar(): void {
    this.haCerrado.set(true);
    this.authenticationService.logout({ expired: true });
  }

  private async preguntar(): Promise<void> {
    // A consultation continues, whatever happens to the session behind it.
    if (this.preguntando || this.sala.quien() !== 'sesion') return;
    this.preguntando = true;
    const minutos = Math.round(AppConstants.timeIdle / 60);
    const [llevas, pregunta] = [translationMarker('Llevas'), translationMarker('mins sin actividad. ¿Quieres salir?')].map(
      this.i18nService.instant,
      this.i18nService,
    );
    const respuesta = await this.modalDialogService.preguntar(`${llevas} ${minutos} ${pregunta}`, {
      titulo: translationMarker('AVISO'),
      respuestas: { si: translationMarker('Sí'), no: translationMarker('No') },
      clases: { si: 'btn btn-danger', no: 'btn btn-primary' },
      showCloseButton: 'fixed',
    });
    this.preguntando = false;
    this.cuentaAtras.set('');
    if (respuesta === 'si') this.authenticationService.logout();
  }
}
