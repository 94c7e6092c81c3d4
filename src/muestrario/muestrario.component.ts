import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute, RouterLink, RouterLinkActive, RouterOutlet } from '@angular/router';

/** The frame of the samples: a link to each, and the widths that every page must stand. */
@Component({
  selector: 'app-muestrario',
  template: `
    <nav class="acciones">
      @for (muestra of muestras; track muestra) {
        <a class="btn btn-link" [routerLink]="muestra" routerLinkActive="btn-outline-primary">{{ muestra }}</a>
      }
      @for (ancho of [375, 768, 1280]; track ancho) {
        <button type="button" class="btn btn-outline-primary" (click)="abrir(ancho)">{{ ancho }} px</button>
      }
    </nav>
    <router-outlet />
  `,
  imports: [RouterOutlet, RouterLink, RouterLinkActive],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MuestrarioComponent {
  protected readonly muestras = inject(ActivatedRoute).routeConfig!.children!.flatMap(({ path }) => path || []);

  /** A window of its own: only there do the style sheet's widths hold. */
  protected abrir(ancho: number): void {
    open(location.href, '', `width=${ancho},height=800`);
  }
}
