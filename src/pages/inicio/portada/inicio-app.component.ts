import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, Injector, runInInjectionContext } from '@angular/core';
import { Router, RouterLink } from '@angular/router';
import { ActionSheetPlugin } from '@core/plugins/action-sheet.plugin';
import { I18nService } from '@core/texts/i18n.service';
import { TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { CondicionService, type Entrada } from '@shell/menu/entrada';
import { ResumenComponent } from './resumen.component';
import { baldosas, type Hoja } from './baldosas';

/** The home page of the phone: the summary, and a tile for every section. */
@Component({
  selector: 'inicio-app',
  templateUrl: './inicio-app.component.html',
  styleUrl: './inicio-app.component.scss',
  imports: [NgTemplateOutlet, RouterLink, TranslatePipe, ResumenComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InicioAppComponent {
  private readonly router = inject(Router);
  private readonly i18nService = inject(I18nService);
  private readonly condicionService = inject(CondicionService);
  private readonly injector = inject(Injector);

  /** Hides a tile whose sheet would be empty. */
  protected readonly baldosas = computed(() => this.condicionService.visibles(baldosas).filter(({ hoja }) => !hoja || this.opciones(hoja).length));

  protected abrir({ hoja, ruta, accion }: Entrada & { hoja?: Hoja }): void {
    if (hoja) void this.abrirHoja(hoja);
    else if (ruta) void this.router.navigateByUrl(ruta);
    else if (accion) runInInjectionContext(this.injector, accion);
  }

  private async abrirHoja(hoja: Hoja): Promise<void> {
    const opciones = this.opciones(hoja);
    const textos = [hoja.titulo, ...opciones.map(({ texto }) => texto), t('Cancelar')].map((texto) => this.i18nService.translate(texto));
    const elegida = opciones[await ActionSheetPlugin.show(textos[0], textos.slice(1, -1), textos.at(-1)!).catch(() => -1)];
    if (elegida) this.abrir(elegida);
  }

  private opciones = ({ entradas }: Hoja) => this.condicionService.visibles(entradas);
}
