/*
 * Tries the parts that arrange a page: tabs, a list shown in pages, a carousel, folding sections,
 * a help bubble and an outside link. The tabs hold the list, the carousel and the folding
 * sections, and a side column holds the rest. The component only supplies the list's data and two
 * signals, which the tabs and the carousel both read and write through two-way bindings.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { of } from 'rxjs';
import { listado } from '@shared/listas/listado';
import { ListadoPaginadoComponent } from '@shared/listas/listado-paginado.component';
import { AyudaEmergenteComponent } from '@shared/pantalla/ayuda-emergente.component';
import { CarruselComponent } from '@shared/pantalla/carrusel.component';
import { CustomEventDirective } from '@shared/pantalla/custom-event.directive';
import { PestanaDirective, PestanasComponent } from '@shared/pantalla/pestanas.component';
import { ExternalLinkDirective } from '@shared/enlaces/external-link.directive';
import { carga } from '@shared/peticiones/carga';

/**
 * The `total` of the carousel is written by hand, and must stay equal to the number of articles
 * inside it. Each tab's `pestana` value is its key, apart from the `titulo` that goes with it. The
 * folding sections share one `name`, which is how the browser closes the open one when another
 * opens.
 */
@Component({
  template: `
    <h1>Pantalla</h1>
    <div class="con-lateral">
      <pestanas [(activa)]="pestana">
        <ng-template pestana="lista" titulo="Lista">
          <listado-paginado [listado]="citas">
            @for (cita of citas.visibles(); track cita) {
              <li class="lista__fila">Cita {{ cita }}</li>
            }
          </listado-paginado>
        </ng-template>
        <ng-template pestana="carrusel" titulo="Carrusel">
          <carrusel [total]="3" [(activa)]="toma">
            @for (numero of [1, 2, 3]; track numero) {
              <article class="tarjeta">Medición {{ numero }}</article>
            }
          </carrusel>
        </ng-template>
        <ng-template pestana="plegables" titulo="Plegables">
          @for (pregunta of ['¿Qué es Velmora?', '¿Quién puede entrar?']; track pregunta) {
            <details class="acordeon" name="preguntas">
              <summary>{{ pregunta }}</summary>
              <p>Se abre una cada vez: llevan el mismo <code>name</code>.</p>
            </details>
          }
        </ng-template>
      </pestanas>
      <aside class="tarjeta">
        <h2 class="tarjeta__titulo">A un lado</h2>
        <p><ayuda-emergente etiqueta="Cita no presencial">No tienes que acudir al Centro de Salud.</ayuda-emergente></p>
        <a extLink customEvent [eventCode]="1" [eventData]="{ origen: 'muestrario' }" [eventActive]="true" href="https://salud.example/"
          >Enlace externo</a
        >
      </aside>
    </div>
  `,
  imports: [
    AyudaEmergenteComponent,
    CarruselComponent,
    CustomEventDirective,
    ExternalLinkDirective,
    ListadoPaginadoComponent,
    PestanaDirective,
    PestanasComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PantallaMuestra {
  /**
   * The numbers 1 to 48, in pages of 5. Since 48 is not a multiple of 5, nine full pages take 45
   * and the tenth has only 46, 47 and 48, so a short last page can be seen too. The template draws
   * `visibles()`, not the whole list. The texts for an empty list and for a failure are required
   * by neither case here, because `of` always gives these numbers.
   */
  protected readonly citas = listado(
    carga(() => of(Array.from({ length: 48 }, (_, i) => i + 1))),
    { textos: { vacio: 'No hay citas', fallo: 'No se pudo recuperar las citas' }, porPagina: 5 },
  );
  /**
   * The template binds the signal itself, without parentheses, so that the carousel can write its
   * position back.
   */
  protected readonly toma = signal(0);
  /**
   * Undefined at the start: this page names no tab, and leaves the first choice to `pestanas`.
   */
  protected readonly pestana = signal<string | undefined>(undefined);
}
