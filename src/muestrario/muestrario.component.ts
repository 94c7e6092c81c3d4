import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute, RouterLink, RouterLinkActive, RouterOutlet } from '@angular/router';

/** The frame of the samples: a link to each sample, and buttons for the widths at which every page must work. */
@Component({
  selector: 'app-muestrario',
  template: `
    <nav class="nav nav-tabs" aria-label="Muestrario">
      @for (muestra of muestras; track muestra) {
        <a class="nav-link" [routerLink]="muestra" routerLinkActive="active">{{ muestra }}</a>
      }
      @for (ancho of [375, 768, 1280]; track ancho) {
        <button type="button" class="nav-link" (click)="abrir(ancho)">{{ ancho }} px</button>
      }
    </nav>
    <router-outlet />
  `,
  imports: [RouterOutlet, RouterLink, RouterLinkActive],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MuestrarioComponent {
  protected readonly muestras = inject(ActivatedRoute).routeConfig!.children!.flatMap(({ path }) => path || []);

  /** Opens a new window, because the style sheet's widths depend on the window. */
  protected abrir(ancho: number): void {
    open(location.href, '', `width=${ancho},height=800`);
  }
}
