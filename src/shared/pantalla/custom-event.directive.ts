import { Directive, inject, input } from '@angular/core';
import { PacienteService } from '@core/api/paciente/paciente.service';
import { EnvService } from '@core/config/env.service';

/**
 * `<a customEvent [eventCode]="1" [eventData]="{ origen }" [eventActive]="enviarEventos">`: tells the server that the patient
 * has pressed the link.
 */
@Directive({ selector: '[customEvent]', host: { '(click)': 'onCustomEvent()' } })
export class CustomEventDirective {
  readonly eventCode = input(0);
  readonly eventData = input<object>({});
  readonly eventActive = input(false);
  private readonly pacienteService = inject(PacienteService);
  private readonly envService = inject(EnvService);

  /** The link may lead away from this page. The event is sent all the same, and nothing waits for its reply. */
  protected onCustomEvent(): void {
    if (!this.eventCode() || !this.eventActive()) return;
    const enviar = this.envService.isPhoneApp() ? 'enviarEventoApp' : 'enviarEvento';
    this.pacienteService[enviar](this.eventCode(), this.eventData()).subscribe({ error: () => undefined });
  }
}
