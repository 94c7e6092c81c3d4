import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { PaginacionPipe } from '@shared/listas/listas.pipes';
import { PaginadorComponent } from '@shared/listas/paginador.component';
import { AyudaEmergenteComponent } from '@shared/pantalla/ayuda-emergente.component';
import { CarruselComponent } from '@shared/pantalla/carrusel.component';
import { CustomEventDirective } from '@shared/pantalla/custom-event.directive';
import { PestanaDirective, PestanasComponent } from '@shared/pantalla/pestanas.component';
import { ExternalLinkDirective } from '@shared/enlaces/external-link.directive';

@Component({
  template: `
    <h1>Pantalla</h1>
    <div class="con-lateral">
      <pestanas [(activa)]="pestana">
        <ng-template pestana="lista" titulo="Lista">
          <ul class="lista">
            @for (cita of citas | paginacion: (pagina() - 1) * 5 : 5; track cita) {
              <li class="lista__fila">Cita {{ cita }}</li>
            }
          </ul>
          <paginador [total]="citas.length" [porPagina]="5" [(pagina)]="pagina" />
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
    PaginacionPipe,
    PaginadorComponent,
    PestanaDirective,
    PestanasComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PantallaMuestra {
  protected readonly citas = Array.from({ length: 48 }, (_, i) => i + 1);
  protected readonly pagina = signal(1);
  protected readonly toma = signal(0);
  protected readonly pestana = signal<string | undefined>(undefined);
}
