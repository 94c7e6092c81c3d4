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

@Directive({ selector: 'ng-template[pestana]' })
export class PestanaDirective {
  readonly pestana = input.required<string>();
  readonly titulo = input.required<string>();
  /** News inside, as a number beside the title. */
  readonly novedades = input(0);
  readonly template = inject(TemplateRef);
}

/**
 * Tabs, by finger and by arrow keys as well:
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
          (keydown.arrowRight)="mover(1, true)"
          (keydown.arrowLeft)="mover(-1, true)"
        >
          {{ pestana.titulo() }}
          @if (pestana.novedades(); as numero) {
            <span class="badge">{{ numero }}</span>
          }
        </button>
      }
    </div>
    @if (elegida(); as pestana) {
      <div role="tabpanel" [id]="'panel-' + pestana.pestana()" [attr.aria-labelledby]="'pestana-' + pestana.pestana()" (swipe)="mover($event)">
        <ng-container *ngTemplateOutlet="pestana.template" />
      </div>
    }
  `,
  imports: [NgTemplateOutlet, SwipeDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PestanasComponent {
  /** Without one, the first is open. */
  readonly activa = model<string>();
  /** `<pestanas pastillas>`: a choice inside a card or a window. */
  readonly pastillas = input(false, { transform: booleanAttribute });
  protected readonly pestanas = contentChildren(PestanaDirective);
  protected readonly elegida = computed(() => this.pestanas().find((p) => p.pestana() === this.activa()) ?? this.pestanas()[0]);
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  protected mover(paso: number, conFoco = false): void {
    const siguiente = this.pestanas()[this.pestanas().indexOf(this.elegida()) + paso]?.pestana();
    if (!siguiente) return;
    this.activa.set(siguiente);
    const boton = this.element.querySelector<HTMLElement>(`#pestana-${siguiente}`);
    if (conFoco) boton?.focus();
    boton?.scrollIntoView({ block: 'nearest', inline: 'nearest' });
  }
}
