import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { SalaEnPantalla } from '@core/auth/sala-en-pantalla.service';
import { AuthenticationService } from '@core/session/authentication.service';
import { GlobalService } from '@core/session/global.service';
import { TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';

/**
 * On every page, tells a patient who acts for somebody else whose record is open. During a call, it names the patient of the
 * call, if that is somebody else. On paper, every page shows whose it is.
 */
@Component({
  selector: 'persona-representada',
  template: `
    @if (persona(); as persona) {
      <p>
        <span>{{ persona.como | translate }}</span>&ngsp;<strong>{{ persona.nombre }}</strong>
      </p>
    } @else if (auth.isLogged()) {
      <div class="en-papel" [attr.data-nombre]="globalService.nombreCompleto()"></div>
    }
  `,
  styleUrl: './persona-representada.component.scss',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PersonaRepresentadaComponent {
  protected readonly auth = inject(AuthenticationService);
  protected readonly globalService = inject(GlobalService);
  private readonly sala = inject(SalaEnPantalla);

  protected readonly persona = computed(() => {
    const { kelnu, limitarRepresentado, videollamada } = this.globalService.globalData();
    if (videollamada) {
      const esOtra = this.sala.paciente()?.kelnu !== kelnu;
      return esOtra && this.sala.nombrePaciente() ? { como: t('Paciente:'), nombre: this.sala.nombrePaciente() } : null;
    }
    return this.auth.isLogged() && limitarRepresentado ? { como: t('Actúas en nombre de:'), nombre: this.globalService.nombreCompleto() } : null;
  });
}
