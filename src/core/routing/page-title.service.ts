import { computed, effect, inject, Injectable, signal } from '@angular/core';
import { Title } from '@angular/platform-browser';
import { NavigationEnd, Router } from '@angular/router';
import { SessionTimeoutService } from '../session/session-timeout.service';
import { I18nService } from '../texts/i18n.service';
import { translationMarker as t } from '../texts/translation-marker';

/** The title of the current page, for the browser's tab and for the header. */
@Injectable({ providedIn: 'root' })
export class PageTitleService {
  private readonly router = inject(Router);
  private readonly i18nService = inject(I18nService);
  private readonly countdown = inject(SessionTimeoutService).countdown;
  private readonly routeTitle = signal('');

  /** Without the product's name. During the countdown to the end of the session, the title is the countdown. */
  readonly title = computed(() => this.countdown() || this.i18nService.translate(this.routeTitle()));

  constructor() {
    const browserTitle = inject(Title);
    this.router.events.subscribe((event) => event instanceof NavigationEnd && this.changePageTitle());
    effect(() => {
      if (this.title()) browserTitle.setTitle(this.countdown() || `${this.title()} - ${this.i18nService.translate(t('Velmora'))}`);
    });
  }

  /** On a page without a title, the title of the page before stays. */
  private changePageTitle(): void {
    let route = this.router.routerState.snapshot.root;
    while (route.firstChild) route = route.firstChild;
    this.routeTitle.update((before) => route.data['title'] ?? before);
  }
}
