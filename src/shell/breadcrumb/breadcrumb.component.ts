import { ChangeDetectionStrategy, Component, computed, effect, inject, input, untracked } from '@angular/core';
import { Router, RouterLink, type ActivatedRouteSnapshot } from '@angular/router';
import { TranslatePipe } from '@core/texts/translate';
import { BreadcrumbService, type BreadcrumbItem } from '@shared/pantalla/breadcrumb.service';
import { DireccionService } from '../menu/enlace-menu.directive';

/** The path from the home page to the current page. */
@Component({
  selector: 'breadcrumb',
  templateUrl: './breadcrumb.component.html',
  imports: [RouterLink, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BreadcrumbComponent {
  /** Gives the path the look that it has in the header. */
  readonly allowBootstrap = input(false);
  readonly addClass = input('');

  private readonly breadcrumbService = inject(BreadcrumbService);
  private readonly router = inject(Router);
  private readonly direccion = inject(DireccionService);

  /** The entry of the shell ("/") leads to the home page already, so the page's own entry is left out. */
  protected readonly breadcrumbs = computed(() => this.breadcrumbService.get().filter(({ url }) => url !== '/inicio'));

  constructor() {
    effect(() => {
      this.direccion.url();
      untracked(() => this.realoadBreadCrumbs());
    });
  }

  private realoadBreadCrumbs(): void {
    const items: BreadcrumbItem[] = [];
    let url = '';
    for (let ruta: ActivatedRouteSnapshot | null = this.router.routerState.snapshot.root; ruta; ruta = ruta.firstChild) {
      url += ruta.url.map(({ path }) => '/' + path).join('');
      const nombre: string | undefined = ruta.params['breadcrumb']?.replaceAll('_', ' ');
      if (!ruta.routeConfig?.data && !nombre) continue;
      const item = {
        label: nombre ?? ruta.data['breadcrumb'] ?? ruta.data['title'] ?? '',
        params: ruta.url.length ? ruta.params : {},
        url: url || '/',
      };
      if ('prefixBreadcrumb' in ruta.data) this.breadcrumbService.storePrefixed(item);
      else items.push(item);
    }
    this.breadcrumbService.store(items);
  }
}
