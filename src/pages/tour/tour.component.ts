import { afterNextRender, ChangeDetectionStrategy, Component, computed, DestroyRef, effect, inject, ViewEncapsulation } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { EnvService } from '@core/config/env.service';
import { GlobalService } from '@core/session/global.service';
import { I18nService, type Idioma } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { environment } from '@env/environment';
import { BreakpointService } from '@shared/pantalla/breakpoint.service';
import { MenuComponent } from '@shell/menu/menu.component';
import { TourStepCard } from './guia/tour-step-card';
import { TourService } from './guia/tour.service';
import { EscenaComponent } from './maqueta/escena.component';
import { ESCENAS } from './maqueta/escenas';
import { PASOS } from './pasos';

/**
 * The guided tour: thirty cards over dimmed pictures of the app's pages. `pasos.ts` has the texts, `guia/` shows the cards,
 * and `maqueta/` draws the pictures that `npm run tour` has taken. On the public site, every address without a page leads
 * here.
 */
@Component({
  selector: 'app-tour',
  templateUrl: './tour.component.html',
  styleUrl: './tour.component.scss',
  imports: [EscenaComponent, MenuComponent, TourStepCard, TranslateDirective, TranslatePipe],
  providers: [TourService],
  // The styles must reach the header and the footer, to hide them.
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TourComponent {
  private readonly i18nService = inject(I18nService);
  private readonly breakpointService = inject(BreakpointService);
  private readonly router = inject(Router);
  protected readonly tourService = inject(TourService);
  protected readonly publica = inject(EnvService).isAppPublic();

  protected readonly pasoInicio = 1;
  protected readonly pasoFin = PASOS.length;
  protected readonly step = computed(() => Number(this.tourService.current()?.stepId ?? this.pasoInicio));
  private readonly language = this.i18nService.getCurrentLanguage;
  private readonly isTablet = this.breakpointService.isTablet;
  private readonly textos = computed(() =>
    PASOS.map(({ titulo, bloques }) => ({ title: this.extraer(titulo), content: bloques.map((bloque) => bloque(this.extraer)).join('') })),
  );

  protected readonly escenas = computed(() => {
    const propias = ESCENAS[`${this.language()}--${this.breakpointService.getBreakpoint()}`];
    return ESCENAS[this.language()].map((escena, i) => propias?.[i] ?? escena);
  });

  protected readonly idiomas = computed(() =>
    this.i18nService.supportedLanguages.map((idioma) => ({
      texto: this.languageLiteral(idioma),
      accion: () => this.setLanguage(idioma),
      actual: idioma === this.language(),
    })),
  );

  constructor() {
    effect(() => this.inicializar());
    this.tourService.end$.pipe(takeUntilDestroyed()).subscribe(() => {
      if (this.publica) location.assign(environment.portalSalud);
      else void this.router.navigateByUrl('/inicio');
    });
    this.router.events.pipe(takeUntilDestroyed()).subscribe((event) => {
      if (event instanceof NavigationEnd && event.urlAfterRedirects === '/tour') this.tourService.start();
    });

    // The tour counts as seen. This is also needed after a reload, when the record says again that the tour is due. Otherwise
    // its end would lead back to its start.
    inject(GlobalService).update({ tour: 0 });
    this.noScrolling();
    // The header may be drawn at the same time as this page, so it is hidden after that.
    afterNextRender(this.hideHeader);
    inject(DestroyRef).onDestroy(() => {
      this.removeNoScrolling();
      this.showHeader();
    });
  }

  private inicializar(): void {
    this.tourService.initialize(
      PASOS.map(({ lado, enTablet = lado, offset = 0 }, i) => ({
        stepId: `${i + 1}`,
        anchorId: `step${i + 1}`,
        placement: this.isTablet() ? enTablet : lado,
        offset,
        ...this.textos()[i],
      })),
    );
  }

  private extraer = (texto: string) => this.i18nService.translate(texto);
  private languageLiteral = (idioma: Idioma) => this.i18nService.getLanguageLiteral(idioma);
  private setLanguage = (idioma: Idioma) => void this.i18nService.setLanguage(idioma);
  private hideHeader = () => document.getElementById('cabecera')?.classList.add('hide-header');
  private showHeader = () => document.getElementById('cabecera')?.classList.remove('hide-header');
  private noScrolling = () => document.body.classList.add('no-scrolling');
  private removeNoScrolling = () => document.body.classList.remove('no-scrolling');
}
