import { NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  contentChildren,
  Directive,
  ElementRef,
  inject,
  input,
  model,
  TemplateRef,
} from '@angular/core';
import { SwipeDirective } from './swipe.directive';
import { destinoDe } from './teclas';

@Directive({ selector: 'ng-template[pestana]' })
export class PestanaDirective {
  readonly pestana = input.required<string>();
  readonly titulo = input.required<string>();
  /** The number of new items inside, shown beside the title. */
  readonly novedades = input(0);
  readonly template = inject(TemplateRef);
}

/**
 * Tabs, for the finger and for the keyboard (arrows, Home, End):
 *
 *     <pestanas [(activa)]="pestana">
 *       <ng-template pestana="proximas" [titulo]="'Próximas' | translate">…</ng-template>
 *       <ng-template pestana="pasadas" [titulo]="'Pasadas' | translate">…</ng-template>
 *     </pestanas>
 */
@Component({
  selector: 'pestanas',
  template: `
    <div [class]="pastillas() ? 'nav nav-pills' : 'nav nav-tabs'" role="tablist">
      @for (pestana of pestanas(); track pestana) {
        <button
          type="button"
          role="tab"
          class="nav-link"
          [id]="'pestana-' + pestana.pestana()"
          [class.active]="pestana === elegida()"
          [attr.aria-selected]="pestana === elegida()"
          [attr.aria-controls]="pestana === elegida() ? 'panel-' + pestana.pestana() : null"
          [tabindex]="pestana === elegida() ? 0 : -1"
          (click)="activa.set(pestana.pestana())"
          (keydown)="tecla($event)"
        >
          {{ pestana.titulo() }}
          @if (pestana.novedades(); as numero) {
            <span class="badge">{{ numero }}</span>
          }
        </button>
      }
    </div>
    @if (elegida(); as pestana) {
      <div
        role="tabpanel"
        tabindex="0"
        [id]="'panel-' + pestana.pestana()"
        [attr.aria-labelledby]="'pestana-' + pestana.pestana()"
        (swipe)="deslizar($event)"
      >
        <ng-container *ngTemplateOutlet="pestana.template" />
      </div>
    }
  `,
  imports: [NgTemplateOutlet, SwipeDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PestanasComponent {
  /** Without a value, the first tab is open. */
  readonly activa = model<string>();
  /** `<pestanas pastillas>`: a choice inside a card or a window. */
  readonly pastillas = input(false, { transform: booleanAttribute });
  protected readonly pestanas = contentChildren(PestanaDirective);
  protected readonly elegida = computed(() => this.pestanas().find((p) => p.pestana() === this.activa()) ?? this.pestanas()[0]);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  protected tecla(event: KeyboardEvent): void {
    const destino = destinoDe(event, 'fila', this.pestanas(), this.pestanas().indexOf(this.elegida()));
    if (!destino) return;
    event.preventDefault();
    this.abrir(destino)?.focus();
  }

  /** At the last tab a swipe does not return to the first one; the arrow keys do. */
  protected deslizar(paso: number): void {
    const destino = this.pestanas()[this.pestanas().indexOf(this.elegida()) + paso];
    if (destino) this.abrir(destino);
  }

  /** Opens the tab, and returns its button, scrolled into view. */
  private abrir({ pestana }: PestanaDirective): HTMLElement | null {
    this.activa.set(pestana());
    const boton = this.element.querySelector<HTMLElement>(`#pestana-${pestana()}`);
    boton?.scrollIntoView({ block: 'nearest', inline: 'nearest' });
    return boton;
  }
}
