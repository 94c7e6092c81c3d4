import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { catchError, EMPTY } from 'rxjs';
import { environment } from '@env/environment';
import { EventoOtrasApps } from '@core/api/paciente/paciente.datos.records';
import { PacienteService } from '@core/api/paciente/paciente.service';
import { AppConstants, OrigenApp } from '@core/config/app-constants';
import { EnvService } from '@core/config/env.service';
import { AppLauncherPlugin } from '@core/plugins/app-launcher.plugin';
import { Ventana } from '@core/dialogs/dialog.types';
import { ventanas, type Ventanas } from '@core/dialogs/ventanas';
import { ModoAperturaOtrasApps } from '@core/session/global-data';
import { GlobalService } from '@core/session/global.service';
import { StorageService } from '@core/storage/storage.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { ExternalLinkDirective } from '../enlaces/external-link.directive';
import { CustomEventDirective } from '../pantalla/custom-event.directive';

/** The health service's other apps. An installed app opens; any other leads to its store. */
@Component({
  selector: 'otras-apps-list',
  templateUrl: './otras-apps-list.component.html',
  styleUrl: './otras-apps-list.component.scss',
  imports: [CustomEventDirective, ExternalLinkDirective, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OtrasAppsListComponent {
  private readonly envService = inject(EnvService);
  private readonly pacienteService = inject(PacienteService);
  private readonly ventanas = ventanas();
  protected readonly i18nService = inject(I18nService);

  /** True when the app shows the list by itself: then the patient can choose not to see it again. */
  readonly modoBanner = input(false);
  protected readonly ventana = inject(Ventana, { optional: true });

  protected readonly origen = this.envService.getAmbito();
  protected readonly Origen = OrigenApp;
  protected readonly Evento = EventoOtrasApps;
  protected readonly eventData = { valor: 'PRONTA', origen: this.origen };
  protected readonly pronta = environment.pronta;
  /** A message from the server, and whether it counts the presses. Undefined until the server has answered. */
  protected readonly otrasAppsInfo = toSignal(this.pacienteService.getOtrasAppsInfo().pipe(catchError(() => EMPTY)));

  protected readonly appAvailable = signal(false);
  private readonly launchPRONTA = this.envService.isPhoneApp()
    ? AppLauncherPlugin.configure(this.pronta, this.envService.isPhoneAppIOS())
    : undefined;

  constructor() {
    inject(GlobalService).update({ modoAperturaOtrasApps: ModoAperturaOtrasApps.manual });
    this.launchPRONTA?.check(
      () => this.appAvailable.set(true),
      () => undefined,
    );
  }

  protected openPRONTA(): void {
    this.launchPRONTA?.start(
      () => undefined,
      () => void this.ventanas.avisar(t('No se pudo abrir la aplicación de PRONTA desde este enlace. Intenta abrir la aplicación manualmente.')),
    );
  }

  protected noVolverAMostrar(): void {
    this.ventana?.cerrar();
    void StorageService.setItem(AppConstants.keyModoAperturaOtrasApps, ModoAperturaOtrasApps.manual);
  }
}

/** Opens the list over the page. `modoBanner` is for when the patient has not asked for it. */
export const abrirOtrasApps = (dialogos: Ventanas, modoBanner = false): void =>
  void dialogos.abrir(OtrasAppsListComponent, {
    title: modoBanner ? t('Información de interés') : t('Otras Apps del SOS-K'),
    long: true,
    showCloseButton: 'fixed',
    inputs: { modoBanner },
  });
