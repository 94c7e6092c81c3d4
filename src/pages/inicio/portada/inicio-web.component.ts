import { afterNextRender, ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@core/texts/translate';
import { BreakpointService } from '@shared/pantalla/breakpoint.service';
import { CondicionService } from '@shell/menu/entrada';
import { EntradaComponent } from '@shell/menu/entrada.component';
import { ResumenComponent } from './resumen.component';
import { bloques } from './secciones';

/** The home page of the web and of tablets: the summary, and a card for every part of the app. */
@Component({
  selector: 'inicio-web',
  templateUrl: './inicio-web.component.html',
  imports: [EntradaComponent, TranslatePipe, ResumenComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InicioWebComponent {
  private readonly condicionService = inject(CondicionService);
  /** A narrow window has room for no more than two: the others follow the first picture. */
  private readonly cuantos = signal(inject(BreakpointService).isXS() ? 2 : Infinity);

  protected readonly bloques = computed(() =>
    this.condicionService
      .visibles(bloques)
      .slice(0, this.cuantos())
      .map((bloque) => ({ ...bloque, entradas: this.condicionService.visibles(bloque.entradas) })),
  );

  constructor() {
    afterNextRender(() => requestAnimationFrame(() => setTimeout(() => this.cuantos.set(Infinity))));
  }
}
