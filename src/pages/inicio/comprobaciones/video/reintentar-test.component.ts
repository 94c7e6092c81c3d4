import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import type { InfoSoporteCitacion } from '@core/api/citas/citas.records';
import { TranslateDirective } from '@core/texts/translate';
import { environment } from '@env/environment';
import { ContactoSoporteComponent } from '@shared/videoconsulta/contacto-soporte.component';

/** The content of a window after a failed test: what the patient can do, and who can help. */
@Component({
  selector: 'inicio-reintentar-test',
  template: `
    <p><strong translate>¿Quieres reintentar la prueba?</strong></p>
    <p translate>Si el problema persiste:</p>
    <ul>
      <li>
        <span translate>Realiza la prueba en otro ordenador/dispositivo.</span>
        <contacto-soporte [email]="correo" />
      </li>
      @if (conSoporte()) {
        <li>
          <span translate>Contacta con el soporte a través de:</span>
          <contacto-soporte [telefono]="soporte()?.telefono" [email]="soporte()?.email" />
        </li>
      }
      <li translate>En última instancia, pulsa sobre "Notificar error" para hacernos llegar el problema.</li>
    </ul>
  `,
  imports: [TranslateDirective, ContactoSoporteComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReintentarTestComponent {
  /** True when the health service has answered with its contacts. It may have none. */
  readonly conSoporte = input.required<boolean>();
  readonly soporte = input.required<InfoSoporteCitacion['videoconsultas']>();
  protected readonly correo = environment.correoVideoconsultas;
}
