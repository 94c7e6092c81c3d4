import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { ReplaySubject } from 'rxjs';
import { EnvService } from '../config/env.service';
import { ModalDialogInstanceService } from '../dialogs/modal-dialog-instance.service';
import { ModalDialogService } from '../dialogs/modal-dialog.service';
import { AuthServiceJWT } from '../auth/auth-jwt.service';
import { BackNavigation } from '../routing/back-navigation';
import { AuthenticationService } from '../session/authentication.service';
import { DeviceCacheService } from '../session/device-cache.service';
import { GlobalService } from '../session/global.service';
import { translationMarker } from '../texts/translation-marker';
import { openLink } from './open-link';
import { LlamadasService } from './llamadas.service';
import { NetworkService } from './network.service';
import { DevicePlugin } from '../plugins/device.plugin';
import { ScreenPlugin } from '../plugins/screen.plugin';
import { ShellPlugin } from '../plugins/shell.plugin';
import { PushNotificationsService } from './push-notifications.service';
import { UpdateService } from './update.service';

/** The pages with questions, as a patient opens them before signing in. */
const FAQ_SIGNED_OUT = ['/faq?usuarioDesactivado=true', '/faq?creacionUsuario=true'];
const UPDATE_DELAY = 5_000;

/** The app's life on a phone: it becomes ready, comes back from the background, and its back button is pressed. */
@Injectable({ providedIn: 'root' })
export class DeviceService {
  private readonly router = inject(Router);
  private readonly backNavigation = inject(BackNavigation);
  private readonly envService = inject(EnvService);
  private readonly dialogs = inject(ModalDialogInstanceService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly authenticationService = inject(AuthenticationService);
  private readonly jwt = inject(AuthServiceJWT);
  private readonly globalService = inject(GlobalService);
  private readonly deviceCacheService = inject(DeviceCacheService);
  private readonly updateService = inject(UpdateService);
  private readonly networkService = inject(NetworkService);
  private readonly llamadasService = inject(LlamadasService);
  private readonly pushNotificationsService = inject(PushNotificationsService);

  private readonly ready = new ReplaySubject<true>(1);
  /** Emits once the device can be used. A late subscriber also gets the value. */
  readonly ready$ = this.ready.asObservable();

  init(): void {
    document.addEventListener('deviceready', () => {
      void this.pushNotificationsService.initNotifications();
      this.llamadasService.escuchar();
      this.networkService.startWatching();
      this.ready.next(true);
      this.ready.complete();
      this.loadDevice();
    });
    document.addEventListener('resume', () => this.resumeDevice());
  }

  private loadDevice(): void {
    setTimeout(() => void this.updateService.updateApp(), UPDATE_DELAY);
    this.deviceCacheService.deleteCachesAndCookies();
    // Ends the session of an app that was closed without "Salir", because every start of the phone app needs a new sign-in.
    this.jwt.logout();
    ScreenPlugin.darkStatusBar();
    if (DevicePlugin.isIOS()) {
      ScreenPlugin.shrinkForKeyboard();
      ScreenPlugin.limitLetters();
    }
    this.dialogs.closed$.subscribe(() => this.router.url.startsWith('/login') || ScreenPlugin.restoreStatusBar());
    document.addEventListener('click', (event) => openLink(event, this.envService.getUrlDomain()));
    document.addEventListener('backbutton', () => this.backButton());
    addEventListener('statusTap', () => scrollTo({ top: 0, behavior: 'smooth' }));
  }

  private resumeDevice(): void {
    if (!this.authenticationService.isLogged()) void this.updateService.updateApp();
  }

  /** The button never goes back through the pages seen before: it opens the home page, and from there it leaves the app. */
  private backButton(): void {
    const { url } = this.router;
    if (this.backNavigation.goBack()) return;
    if (url === '/inicio') void this.askToLeave();
    else if (FAQ_SIGNED_OUT.includes(url)) void this.goTo('login');
    else if (url === '/login') ShellPlugin.exit();
    else if (url.includes('/verificacion')) void this.leaveVerification();
    else if (!this.globalService.globalData().videollamada) void this.goTo('inicio');
  }

  /** A patient who has not yet confirmed their identity leaves no session behind. */
  private async leaveVerification(): Promise<void> {
    if (!this.jwt.isLoggedIn()) return this.goTo('login');
    if (await this.dialogs.mayGo()) this.authenticationService.logout({ expired: true });
  }

  private async goTo(route: string): Promise<void> {
    if (!(await this.dialogs.mayGo())) return;
    this.modalDialogService.closeOverPage();
    void this.router.navigate([route]);
  }

  private async askToLeave(): Promise<void> {
    const respuesta = await this.modalDialogService.ofPage().preguntar(translationMarker('¿Estás seguro que deseas salir?'), {
      respuestas: { si: translationMarker('Aceptar'), no: translationMarker('Cancelar') },
      clases: { si: 'btn btn-danger', no: 'btn btn-primary' },
      showCloseButton: true,
    });
    if (respuesta === 'si') this.authenticationService.logout();
  }
}
