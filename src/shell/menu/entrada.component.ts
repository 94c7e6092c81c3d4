/*
 * Draws one menu entry as a link or a button, chosen by the entry's data. A ruta wins over a
 * pagina, and an entry with neither becomes a button that runs accion through hacer. The three
 * branches share one template for the projected text, so the content is declared once. Class and
 * role go on the inner link or button, not on the list item.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject, Injector, input, runInInjectionContext } from '@angular/core';
import { I18nService } from '@core/texts/i18n.service';
import { environment } from '@env/environment';
import { ExternalLinkDirective } from '@shared/enlaces/external-link.directive';
import { EnlaceMenuDirective } from './enlace-menu.directive';
import type { Entrada } from './entrada';

/** `<li [entrada]="entrada" clase="…">text</li>`: a link, a link to an outside page, or a button, depending on the entry. */
@Component({
  selector: 'li[entrada]',
  template: `
    @let datos = entrada();
    @if (datos.ruta; as ruta) {
      <a [class]="clase()" [attr.role]="rol()" [enlaceMenu]="ruta" [sinMarcar]="!!datos.sinMarcar">
        <ng-container [ngTemplateOutlet]="contenido" />
      </a>
    } @else if (datos.pagina; as pagina) {
      <a aria-current="false" extLink [class]="clase()" [attr.role]="rol()" [href]="paginas[pagina][i18nService.getCurrentLanguage()]">
        <ng-container [ngTemplateOutlet]="contenido" />
      </a>
    } @else {
      <button
        type="button"
        [class]="clase()"
        [class.active]="datos.actual"
        [attr.role]="rol()"
        [attr.aria-current]="!!datos.actual"
        (click)="hacer()"
      >
        <ng-container [ngTemplateOutlet]="contenido" />
      </button>
    }
    <ng-template #contenido><ng-content /></ng-template>
  `,
  imports: [NgTemplateOutlet, EnlaceMenuDirective, ExternalLinkDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EntradaComponent {
  readonly entrada = input.required<Entrada>();
  /** The class and the role of the link or button. */
  readonly clase = input.required<string>();
  /**
   * Without a value the attribute is absent. MenuComponent finds its entries by this role, both to
   * move the focus and to close on a click.
   */
  readonly rol = input<'menuitem'>();

  private readonly injector = inject(Injector);
  protected readonly i18nService = inject(I18nService);
  protected readonly paginas = environment.paginas;

  protected hacer(): void {
    const { accion } = this.entrada();
    // A click handler runs outside an injection context, so this supplies one and accion may call
    // inject(). Without accion the click does nothing.
    if (accion) runInInjectionContext(this.injector, accion);
  }
}
