import { computed, Directive, inject, Injectable, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router, RouterLink } from '@angular/router';
import { filter, map } from 'rxjs';

/** The address of the current page. */
@Injectable({ providedIn: 'root' })
export class DireccionService {
  private readonly router = inject(Router);
  readonly url = toSignal(
    this.router.events.pipe(
      filter((event) => event instanceof NavigationEnd),
      map((event) => event.urlAfterRedirects),
    ),
    { initialValue: this.router.url },
  );

  /** True on this page, and on a page below it. */
  esta(ruta: string): boolean {
    const camino = this.url().replace(/[;?#].*/, '');
    return camino === ruta || camino.startsWith(ruta + '/');
  }
}

/** `<a enlaceMenu="/citas">`: a link that is marked while the patient is on its page. */
@Directive({
  selector: 'a[enlaceMenu]',
  hostDirectives: [{ directive: RouterLink, inputs: ['routerLink: enlaceMenu'] }],
  host: { '[class.active]': 'activo()', '[attr.aria-current]': 'direccion.url() === enlaceMenu()' },
})
export class EnlaceMenuDirective {
  readonly enlaceMenu = input.required<string>();
  readonly sinMarcar = input(false);
  protected readonly direccion = inject(DireccionService);
  protected readonly activo = computed(() => !this.sinMarcar() && this.direccion.esta(this.enlaceMenu()));
}
