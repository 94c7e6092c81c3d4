import { ChangeDetectionStrategy, Component, ElementRef, inject, input, signal } from '@angular/core';
import { comportamiento } from './desplazar';

let ultimo = 0;

/**
 * A record whose details open under it at its button, and at nothing else:
 *
 *     <desplegable [mas]="'Ver más' | translate" [menos]="'Ocultar' | translate">
 *       <p cabecera>What is always seen</p>
 *       The details
 *     </desplegable>
 */
@Component({
  selector: 'desplegable',
  template: `
    <div class="desplegable__cabecera">
      <ng-content select="[cabecera]" />
      <button type="button" class="btn btn-link" [attr.aria-expanded]="abierto()" [attr.aria-controls]="id" (click)="abierto.set(!abierto())">
        {{ abierto() ? menos() : mas() }}
      </button>
    </div>
    <div class="desplegable__detalles" [id]="id" [class.desplegable__detalles--abiertos]="abierto()" (transitionend)="mostrar($event)">
      <div><ng-content /></div>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'desplegable' },
})
export class DesplegableComponent {
  readonly mas = input.required<string>();
  readonly menos = input.required<string>();
  protected readonly abierto = signal(false);
  protected readonly id = `detalles-${++ultimo}`;
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  /** Details that have opened below the end of the window come up. */
  protected mostrar({ propertyName }: TransitionEvent): void {
    if (this.abierto() && propertyName === 'grid-template-rows')
      this.element.scrollIntoView({ behavior: comportamiento(), block: 'nearest', inline: 'nearest' });
  }
}
