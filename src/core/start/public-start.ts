import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { mostrarBanner } from '../config/host-page';

/** The way into the public site: nobody is asked for, and the address says which page it is. */
@Injectable({ providedIn: 'root' })
export class PublicStart {
  private readonly router = inject(Router);

  start(): void {
    this.router.initialNavigation();
    mostrarBanner(false);
  }
}
