import { ChangeDetectionStrategy, Component, computed, input, model } from '@angular/core';
import { TranslatePipe } from '@core/texts/translate';

const ENLACES = 5;

/** `<paginador [total]="citas().length" [porPagina]="9" [(pagina)]="pagina" />`; nothing while one page holds everything. */
@Component({
  selector: 'paginador',
  template: `
    @if (paginas() > 1) {
      <nav [attr.aria-label]="'Páginas' | translate">
        <ul class="pagination">
          <li class="page-item">
            <button
              type="button"
              class="page-link icon-left-open"
              [attr.aria-label]="'Página anterior' | translate"
              [disabled]="pagina() <= 1"
              (click)="pagina.set(pagina() - 1)"
            ></button>
          </li>
          @for (numero of enlaces(); track numero) {
            <li class="page-item" [class.active]="numero === pagina()">
              <button type="button" class="page-link" [attr.aria-current]="numero === pagina() ? 'page' : null" (click)="pagina.set(numero)">
                {{ numero }}
              </button>
            </li>
          }
          <li class="page-item">
            <button
              type="button"
              class="page-link icon-right-open"
              [attr.aria-label]="'Página siguiente' | translate"
              [disabled]="pagina() >= paginas()"
              (click)="pagina.set(pagina() + 1)"
            ></button>
          </li>
        </ul>
      </nav>
    }
  `,
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaginadorComponent {
  readonly total = input.required<number>();
  readonly porPagina = input.required<number>();
  /** Counted from 1. */
  readonly pagina = model.required<number>();

  protected readonly paginas = computed(() => Math.ceil(this.total() / this.porPagina()));
  /** The shown page stays in the middle, except near the ends. */
  protected readonly enlaces = computed(() => {
    const cuantos = Math.min(ENLACES, this.paginas());
    const primero = Math.max(1, Math.min(this.pagina() - Math.floor(ENLACES / 2), this.paginas() - cuantos + 1));
    return Array.from({ length: cuantos }, (_, i) => primero + i);
  });
}
