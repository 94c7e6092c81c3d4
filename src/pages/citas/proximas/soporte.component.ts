import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { I18nService } from '@core/texts/i18n.service';
import { ContactoSoporteComponent } from '@shared/videoconsulta/contacto-soporte.component';
import { CitasState } from '../citas.state';

/** The contact for a patient whose video consultation does not work. */
@Component({
  selector: 'soporte-videoconsultas',
  template: `
    @if (soporte(); as soporte) {
      <p>{{ i18nService.pick({ es: soporte.textoEs, eu: soporte.textoEu }) }}</p>
      <contacto-soporte [telefono]="soporte.telefono" [email]="soporte.email" />
    }
  `,
  imports: [ContactoSoporteComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SoporteComponent {
  private readonly state = inject(CitasState);
  protected readonly i18nService = inject(I18nService);
  protected readonly soporte = computed(() => this.state.infoSoporteCitacion()?.videoconsultas);
}
