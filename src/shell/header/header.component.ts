import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChild, type ElementRef } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationSkipped, NavigationStart, Router, RouterLink } from '@angular/router';
import { PageTitleService } from '@core/routing/page-title.service';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslatePipe } from '@core/texts/translate';
import { BreadcrumbComponent } from '../breadcrumb/breadcrumb.component';
import { encuestaEnPantalla } from '../encuesta-en-pantalla';
import { EnlaceMenuDirective } from '../menu/enlace-menu.directive';
import { CondicionService } from '../menu/entrada';
import { MenuComponent } from '../menu/menu.component';
import { ContadoresService } from './contadores.service';
import { FixedNavDirective } from './fixed-nav.directive';
import { HeaderUsuarioComponent } from './header-usuario.component';
import { esGrupo, menuPrincipal } from './menus';

/** The header of every signed-in page. A sign-in or a switch of person makes a new one; a change of page keeps it. */
@Component({
  selector: 'app-header',
  templateUrl: './header.component.html',
  imports: [RouterLink, TranslatePipe, BreadcrumbComponent, EnlaceMenuDirective, MenuComponent, FixedNavDirective, HeaderUsuarioComponent],
  providers: [ContadoresService],
  host: { '(keyup.escape)': 'escapar()', '(focusout)': 'alSalir($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HeaderComponent {
  private readonly globalService = inject(GlobalService);
  private readonly condicionService = inject(CondicionService);
  protected readonly i18nService = inject(I18nService);
  private readonly nav = viewChild(FixedNavDirective);
  private readonly ham = viewChild<ElementRef<HTMLElement>>('ham');
  private readonly encuesta = encuestaEnPantalla();

  /** True while the user bar sticks to the top, outside the flow of the page. */
  readonly fija = computed(() => !!this.nav()?.fija());
  /** On narrow windows, the main menu is closed at first. */
  protected readonly menuHidden = signal(true);
  protected readonly isCertCNC = this.globalService.isCertCNC;
  protected readonly videollamada = computed(() => this.globalService.globalData().videollamada);
  /** True while the patient must finish one thing first: the header then leads nowhere else. */
  protected readonly reducido = computed(() => {
    const { videollamada, cambioPass, olvidoPass } = this.globalService.globalData();
    return videollamada || cambioPass === 1 || this.encuesta() || olvidoPass;
  });
  protected readonly menu = computed(() => this.condicionService.visibles(menuPrincipal));
  protected readonly esGrupo = esGrupo;
  protected readonly getTitle = inject(PageTitleService).title;

  constructor() {
    // Closes the menu at every navigation. `NavigationSkipped` is for the entry of the page that is already open.
    inject(Router)
      .events.pipe(takeUntilDestroyed())
      .subscribe((event) => (event instanceof NavigationStart || event instanceof NavigationSkipped) && this.hideMenu());
  }

  protected toggleMenu = () => this.menuHidden.update((hidden) => !hidden);
  protected hideMenu = () => this.menuHidden.set(true);

  protected escapar(): void {
    if (this.menuHidden()) return;
    this.hideMenu();
    this.ham()?.nativeElement.focus();
  }

  /** Closes the menu when the focus leaves it by Tab: otherwise the menu would cover the next element. */
  protected alSalir({ currentTarget, relatedTarget }: FocusEvent): void {
    if (relatedTarget && !(currentTarget as Node).contains(relatedTarget as Node)) this.hideMenu();
  }
}
