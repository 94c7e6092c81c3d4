import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { AuthenticationService } from '@core/session/authentication.service';
import { GlobalService } from '@core/session/global.service';
import { TranslateDirective } from '@core/texts/translate';

/** Whoever acts for somebody reads for whom, on every page. */
@Component({
  selector: 'persona-representada',
  template: `
    @if (nombre(); as nombre) {
      <p>
        <span translate>Actúas en nombre de:</span>&ngsp;<strong>{{ nombre }}</strong>
      </p>
    }
  `,
  styleUrl: './persona-representada.component.scss',
  imports: [TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PersonaRepresentadaComponent {
  private readonly auth = inject(AuthenticationService);
  private readonly globalService = inject(GlobalService);

  protected readonly nombre = computed(() => {
    const { limitarRepresentado, videollamada } = this.globalService.globalData();
    return this.auth.isLogged() && limitarRepresentado && !videollamada ? this.globalService.nombreCompleto() : null;
  });
}
