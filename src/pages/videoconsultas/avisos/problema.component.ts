/*
 * Shows one message chosen by the parent, translated through the pipe because it varies, while the
 * fixed help sentences use the directive.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';

/** The problem and, if it helps, what the patient can do about it. */
@Component({
  selector: 'problema-videoconsulta',
  template: `
    <p>{{ mensaje() | translate }}</p>
    @if (ayuda()) {
      <p>
        <strong><span translate>Usa</span> "<span class="icon-phone" translate>Reintentar</span>"</strong>&ngsp;
        <span translate>para probar de nuevo, o prueba desde otro dispositivo.</span>
      </p>
      <p>
        <strong><span translate>Usa</span> "<span class="icon-publish" translate>Notificar problema</span>"</strong>&ngsp;
        <span translate>si sigue fallando, para notificar al profesional que estás teniendo dificultades.</span>
      </p>
    }
  `,
  imports: [TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProblemaComponent {
  /**
   * Has no default, so a template that leaves it out does not compile.
   */
  readonly mensaje = input.required<string>();
  /**
   * The help names the buttons "Reintentar" and "Notificar problema", which `botonesSala` offers
   * only in the failed states.
   */
  readonly ayuda = input(false);
}
