import { ChangeDetectionStrategy, Component, effect, ElementRef, inject, input, model, signal, untracked, viewChild } from '@angular/core';
import { environment } from '@env/environment';
import { EnvService } from '@core/config/env.service';
import { loadScript } from '@core/config/load-script';
import { I18nService, type Idioma } from '@core/texts/i18n.service';
import { TranslateDirective } from '@core/texts/translate';
import { CampoComponent } from '@shared/formularios/campo.component';

/**
 * The interface of the captcha script, whose address is a setting. It tells people from programs, and returns an answer that
 * the server can check.
 */
interface Captcha {
  render(lugar: HTMLElement, ajustes: { siteKey: string; language: Idioma; answered: (token: string) => void }): void;
}

declare global {
  interface Window {
    captcha?: Captcha;
  }
}

/** A question that only people can answer. `token` is the answer, and is empty while there is none. */
@Component({
  selector: 'app-captcha',
  template: `
    <app-campo nombre="captcha" [errores]="error()">
      <div #lugar class="captcha"></div>
      @if (fallido()) {
        <div>
          <p class="campo__error" role="alert" translate>No se ha podido cargar la verificación.</p>
          <button type="button" class="btn btn-outline-primary" (click)="mostrar()" translate>Reintentar</button>
        </div>
      }
    </app-campo>
  `,
  imports: [CampoComponent, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CaptchaComponent {
  readonly token = model('');
  readonly error = input<string | null>(null);

  protected readonly fallido = signal(false);
  /** The answer to the question on screen. */
  private contestado = '';
  private readonly lugar = viewChild.required<ElementRef<HTMLElement>>('lugar');
  private readonly envService = inject(EnvService);
  private readonly i18nService = inject(I18nService);

  constructor() {
    effect(() => {
      this.i18nService.getCurrentLanguage();
      // A patient who has already answered is not asked again in another language.
      untracked(() => this.token() || void this.mostrar());
    });
    // An answer that was cleared has been used, so a new question is shown.
    effect(() => !this.token() && this.contestado && untracked(() => void this.mostrar()));
  }

  protected async mostrar(): Promise<void> {
    this.fallido.set(false);
    this.contestado = '';
    try {
      await loadScript(this.envService.getCaptchaScript());
      const lugar = this.lugar().nativeElement;
      lugar.replaceChildren();
      window.captcha!.render(lugar, {
        siteKey: environment.captcha,
        language: this.i18nService.getCurrentLanguage(),
        answered: (token) => this.token.set((this.contestado = token)),
      });
    } catch {
      this.fallido.set(true);
    }
  }
}
