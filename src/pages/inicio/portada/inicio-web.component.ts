import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslatePipe } from '@core/texts/translate';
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

  protected readonly bloques = computed(() =>
    this.condicionService.visibles(bloques).map((bloque) => ({ ...bloque, entradas: this.condicionService.visibles(bloque.entradas) })),
  );
}
