/*
 * Holds the reports page together by providing one InformesState, which the tab components inject,
 * so that they share lists and open rows for as long as the page lives. Its own logic only picks
 * the length of one title from the current breakpoint.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { BreakpointService } from '@shared/pantalla/breakpoint.service';
import { PestanaDirective, PestanasComponent } from '@shared/pantalla/pestanas.component';
import { EspecializadaComponent } from './especializada.component';
import { FichaComponent } from '@shared/documentos/ficha-informe.component';
import { InformesState } from './informes.state';
import { LateralComponent } from './lateral.component';
import { PrimariaComponent } from './primaria.component';
import { PruebasComponent } from './pruebas/pruebas.component';

/** The patient's reports: from specialised and primary care, and from tests and the laboratory. */
@Component({
  selector: 'app-informes-list',
  templateUrl: './informes-list.component.html',
  styleUrl: './informes-list.component.scss',
  providers: [InformesState],
  imports: [
    EspecializadaComponent,
    FichaComponent,
    LateralComponent,
    PestanaDirective,
    PestanasComponent,
    PrimariaComponent,
    PruebasComponent,
    TranslateDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InformesListComponent {
  /**
   * The names 'xs' and 'md' give the shortened title, and any other name gives the full one.
   */
  private readonly breakpointService = inject(BreakpointService);
  /**
   * Resolved from this component's own providers, so it is the instance the tabs receive. It is
   * destroyed with the page, and a later visit starts with a new one.
   */
  protected readonly state = inject(InformesState);
  /** A shorter title for widths at which three titles are side by side in little space. */
  protected readonly textoInformesHCI = computed(() =>
    ['xs', 'md'].includes(this.breakpointService.getBreakpoint()) ? t('Informes de Aten. Especializada') : t('Informes de Atención Especializada'),
  );
}
