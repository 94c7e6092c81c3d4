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
  /** A narrow window shows at most two cards at once, so the others are drawn after the first drawing. */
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
