import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { showBanner } from '../config/host-page';

/** Starts the public site. It needs no sign-in, and the address decides the page. */
@Injectable({ providedIn: 'root' })
export class PublicStart {
  private readonly router = inject(Router);

  start(): void {
    this.router.initialNavigation();
    showBanner(false);
  }
}
