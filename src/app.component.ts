import { ChangeDetectionStrategy, Component, inject, Injector, type OnInit } from '@angular/core';
import { NavigationEnd, Router, RouterOutlet } from '@angular/router';
import { delay, first, of } from 'rxjs';
import { OpeningLinkService } from '@core/auth/opening-link.service';
import { EnvService } from '@core/config/env.service';
import { loadScript } from '@core/config/load-script';
import { PreloadWhenIdle } from '@core/routing/preload-when-idle';
import { watchNewPages } from '@core/routing/new-page';
import { watchReturns } from '@core/routing/return-to-page';
import { AuthenticationService } from '@core/session/authentication.service';
import { MissingBasqueService } from '@core/start/missing-basque.service';
import { PublicStart } from '@core/start/public-start';
import { UsualStart } from '@core/start/usual-start';
import { StartFailureService } from '@core/start/start-failure.service';
import { readVideoLink } from '@core/start/video-link';
import { TranslateDirective } from '@core/texts/translate';
import { FooterComponent } from '@shell/footer/footer.component';
import { PaginaEnCaminoComponent } from '@shell/pagina-en-camino.component';
import { PreAppHeaderComponent } from '@shell/pre-header/pre-app-header.component';
import { TransitionPageDirective } from '@shell/transition-page.directive';
import { rutasPrivadas, rutasPublicas } from './app.routes';

/** The frame of every page. It also decides how the app starts: as the public site, in a consultation, or with a sign-in. */
@Component({
  selector: 'app-root',
  templateUrl: './app.component.html',
  imports: [RouterOutlet, PreAppHeaderComponent, FooterComponent, PaginaEnCaminoComponent, TransitionPageDirective, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppComponent implements OnInit {
  protected readonly envService = inject(EnvService);
  private readonly router = inject(Router);
  protected readonly auth = inject(AuthenticationService);
  private readonly injector = inject(Injector);
  /** Kept, because a restart must take the same way again. */
  private readonly videoLink = readVideoLink(inject(OpeningLinkService).query, this.envService);

  constructor() {
    watchNewPages();
    watchReturns();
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
    // Until the patient's data arrives, the line is free: for what the home page needs next, and for what the other pages share.
    if (!this.envService.isPhoneApp()) {
      Promise.all([import('@pages/inicio/comprobaciones/comprobaciones'), import('@pages/informes/informes.module')]).catch(() => undefined);
    }
    this.traerReuniones();
  }

  /**
   * Loads the large script of the meeting service: at once for a patient who comes for a consultation, and for the others after
   * the sections. A call may come earlier, and its room then loads the script itself.
   */
  private traerReuniones(): void {
    const traer = () => loadScript(this.envService.getReunionesScript()).catch(() => undefined);
    if (this.videoLink) return void traer();
    const { preload } = this.injector.get(PreloadWhenIdle);
    // The router names its sections when it has told everybody about the first page, so the delay puts the script behind them.
    const firstPage$ = this.router.events.pipe(
      first((event) => event instanceof NavigationEnd),
      delay(0),
    );
    // Nothing waits for the script, because its host may never answer.
    firstPage$.subscribe(() => preload({ path: 'reuniones' }, () => of(traer())));
  }

  private async initAuthenticated(): Promise<void> {
    if (!this.videoLink) return this.injector.get(UsualStart).start();
    const video = await import('@core/start/video-start').catch(() => null);
    if (video) this.injector.get(video.VideoStart).start(this.videoLink);
    else this.injector.get(StartFailureService).showDialogError();
  }
}
