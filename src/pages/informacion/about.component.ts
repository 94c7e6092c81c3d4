import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { of } from 'rxjs';
import { environment } from '@env/environment';
import { EnvService } from '@core/config/env.service';
import { UpdateService } from '@core/device/update.service';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective } from '@core/texts/translate';
import { FormatDatePipe } from '@shared/fechas/fechas.pipes';
import { ExternalLinkDirective } from '@shared/enlaces/external-link.directive';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';

/** The name and the version of the app, and the patient's last visit. */
@Component({
  selector: 'app-about',
  templateUrl: './about.component.html',
  styleUrl: './about.component.scss',
  imports: [ExternalLinkDirective, FormatDatePipe, TituloPaginaComponent, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AboutComponent {
  private readonly envService = inject(EnvService);
  protected readonly updateService = inject(UpdateService);
  protected readonly i18nService = inject(I18nService);
  protected readonly globalData = inject(GlobalService).globalData;
  protected readonly paginas = environment.paginas;

  protected readonly version = toSignal(this.envService.getVersion());
  /** True when the phone app is older than the server wants. */
  protected readonly updateApp = toSignal(this.envService.isPhoneApp() ? this.updateService.actualizarApp() : of(false));
}
