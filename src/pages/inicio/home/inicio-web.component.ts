import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { environment } from '@env/environment';
import { I18nService } from '@core/texts/i18n.service';
import { TranslatePipe } from '@core/texts/translate';
import { ConsentimientoMenoresService } from '@shared/documentos/consentimiento-menores.service';
import { ExternalLinkDirective } from '@shared/enlaces/external-link.directive';
import { CondicionService } from '@shell/menu/entrada';
import { ResumenComponent } from './resumen.component';
import { bloques } from './secciones';

/** The home page of the web and of tablets: the summary, and a card for every part of the app. */
@Component({
  selector: 'inicio-web',
  templateUrl: './inicio-web.component.html',
  imports: [NgTemplateOutlet, RouterLink, TranslatePipe, ExternalLinkDirective, ResumenComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InicioWebComponent {
  private readonly condicionService = inject(CondicionService);
  private readonly consentimiento = inject(ConsentimientoMenoresService);
  protected readonly i18nService = inject(I18nService);

  protected readonly paginas = environment.paginas;
  protected readonly bloques = computed(() =>
    this.condicionService.visibles(bloques).map((bloque) => ({ ...bloque, entradas: this.condicionService.visibles(bloque.entradas) })),
  );

  protected descargarConsentimientoMenores = () => this.consentimiento.descargar();
}
