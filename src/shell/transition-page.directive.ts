/*
 * Adds a class to its element after each completed navigation and removes it after the fade, so
 * that the next navigation can start the animation again.
 */
import { Directive, ElementRef, inject } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';

const FADE = 350;

/** Each new page fades in. */
@Directive({ selector: '[transition-page]' })
export class TransitionPageDirective {
  constructor() {
    const { classList }: HTMLElement = inject(ElementRef).nativeElement;
    inject(Router).events.subscribe((event) => {
      if (!(event instanceof NavigationEnd)) return;
      classList.add('fadeIn');
      setTimeout(() => classList.remove('fadeIn'), FADE);
    });
  }
}
