import { ChangeDetectionStrategy, Component, inject, Injector, type OnInit } from '@angular/core';
import { Router, RouterOutlet } from '@angular/router';
import { EncargoService } from '@core/auth/encargo.service';
import { EnvService } from '@core/config/env.service';
import { loadScript } from '@core/config/load-script';
import { watchNewPages } from '@core/routing/new-page';
import { AuthenticationService } from '@core/session/authentication.service';
import { MissingBasqueService } from '@core/start/missing-basque.service';
import { PublicStart } from '@core/start/public-start';
import { SignedInStart } from '@core/start/signed-in-start';
import { StartFailureService } from '@core/start/start-failure.service';
import { readVideoLink } from '@core/start/video-link';
import { TranslateDirective } from '@core/texts/translate';
import { FooterComponent } from '@shell/footer/footer.component';
import { PreAppHeaderComponent } from '@shell/pre-header/pre-app-header.component';
import { TransitionPageDirective } from '@shell/transition-page.directive';
import { rutasPrivadas, rutasPublicas } from './app.routes';

/** The frame of every page. It also decides how the app starts: as the public site, in a consultation, or with a sign-in. */
@Component({
  selector: 'app-root',
  templateUrl: './app.component.html',
  imports: [RouterOutlet, PreAppHeaderComponent, FooterComponent, TransitionPageDirective, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppComponent implements OnInit {
  protected readonly envService = inject(EnvService);
  private readonly router = inject(Router);
  protected readonly auth = inject(AuthenticationService);
  private readonly injector = inject(Injector);
  /** Kept, because a restart must take the same way again. */
  private readonly videoLink = readVideoLink(inject(EncargoService).query, this.envService);

  constructor() {
    watchNewPages();
  }

  ngOnInit(): void {
    this.auth.reiniciar$.subscribe(() => void this.initAuthenticated());
    if (this.envService.isPhoneApp()) void this.startOnDevice();
    else this.start();
  }

  /** Loads the phone's code only on a phone. */
  private async startOnDevice(): Promise<void> {
    const { DeviceService } = await import('@core/device/device.service');
    const deviceService = this.injector.get(DeviceService);
    deviceService.ready$.subscribe(() => this.start());
    deviceService.init();
  }

  private start(): void {
    this.injector.get(MissingBasqueService).start();
    if (this.envService.isAppPublic()) {
      this.router.resetConfig(rutasPublicas);
      return this.injector.get(PublicStart).start();
    }
    this.router.resetConfig(rutasPrivadas);
    this.router.setUpLocationChangeListener();
    void this.initAuthenticated();
    // A call may come at any moment. The patient's data is requested first, and the room loads this script again if it has
    // failed here.
    loadScript(this.envService.getReunionesScript()).catch(() => undefined);
  }

  private async initAuthenticated(): Promise<void> {
    if (!this.videoLink) return this.injector.get(SignedInStart).start();
    const video = await import('@core/start/video-start').catch(() => null);
    if (video) this.injector.get(video.VideoStart).start(this.videoLink);
    else this.injector.get(StartFailureService).showDialogError();
  }
}
