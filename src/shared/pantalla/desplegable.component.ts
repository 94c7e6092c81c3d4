import { ChangeDetectionStrategy, Component, ElementRef, inject, input, model } from '@angular/core';
import { comportamiento } from './desplazar';

let ultimo = 0;

/**
 * A record whose details open below it. Only its button opens them:
 *
 *     <desplegable [mas]="'Ver más' | translate" [menos]="'Ocultar' | translate">
 *       <p cabecera>What is always seen</p>
 *       <button accion …>Something else to do with it, if there is any</button>
 *       The details
 *     </desplegable>
 */
@Component({
  selector: 'desplegable',
  template: `
    <div class="desplegable__cabecera">
      <div class="desplegable__titulo" [id]="idTitulo"><ng-content select="[cabecera]" /></div>
      <div class="desplegable__acciones">
        <ng-content select="[accion]" />
        <button
          type="button"
          class="btn btn-link desplegable__boton"
          [attr.aria-expanded]="abierto()"
          [attr.aria-controls]="id"
          [attr.aria-describedby]="idTitulo"
          [attr.data-despues]="abierto() ? mas() : menos()"
          (click)="abierto.set(!abierto())"
        >
          {{ abierto() ? menos() : mas() }}
        </button>
      </div>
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
  readonly abierto = model(false);
  protected readonly id = `detalles-${++ultimo}`;
  /** The element that names the record: with it, a screen reader tells the buttons of several records apart. */
  readonly idTitulo = `${this.id}-titulo`;
  private readonly element: HTMLElement = inject(ElementRef).nativeElement;

  /** Scrolls the details into view if they have opened below the end of the window. */
  protected mostrar({ propertyName }: TransitionEvent): void {
    if (this.abierto() && propertyName === 'grid-template-rows')
      this.element.scrollIntoView({ behavior: comportamiento(), block: 'nearest', inline: 'nearest' });
  }
}
