import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@core/texts/translate';
import { DateTimeZonePipe, FormatDatePipe, type FormatoFecha } from '@shared/fechas/fechas.pipes';
import { AvisoCredencialService } from '@shared/legal/aviso-credencial.service';
import { CondicionesUsoComponent } from '@shared/legal/condiciones-uso.component';
import { BreakpointService } from '@shared/pantalla/breakpoint.service';
import { FormatoNombrePipe, GeneroPipe, TelefonoPipe, TruncatePipe } from '@shared/textos/textos.pipes';

@Component({
  template: `
    <section class="tarjeta">
      <h1 class="tarjeta__titulo">Fechas</h1>
      <ul class="lista">
        @for (formato of formatos; track formato) {
          <li class="lista__fila">
            <span class="lista__datos">{{ instante | formatDate: formato : true }}</span> <code>formatDate: '{{ formato }}' : true</code>
          </li>
        }
        <li class="lista__fila">
          <span class="lista__datos">{{ instante | dateTimeZone: 'dd/MM/yyyy HH:mm' }}</span> <code>dateTimeZone: 'dd/MM/yyyy HH:mm'</code>
        </li>
      </ul>
    </section>
    <section class="tarjeta">
      <h2 class="tarjeta__titulo">Textos</h2>
      <ul class="lista">
        <li class="lista__fila">
          <span class="lista__datos">{{ 'm' | genero | translate }}</span> <code>genero | translate</code>
        </li>
        <li class="lista__fila">
          <span class="lista__datos">{{ '945000001' | telefono }}</span> <code>telefono</code>
        </li>
        <li class="lista__fila">
          <span class="lista__datos">{{ 'HOSPITAL DE ORVANIA II' | formatoNombre }}</span> <code>formatoNombre</code>
        </li>
        <li class="lista__fila">
          <span class="lista__datos">{{ 'Un texto demasiado largo para su sitio' | truncate }}</span> <code>truncate</code>
        </li>
        <li class="lista__fila">
          <span class="lista__datos">{{ breakpoints.getBreakpoint() }}</span> <code>BreakpointService.getBreakpoint()</code>
        </li>
      </ul>
    </section>
    <section class="tarjeta">
      <h2 class="tarjeta__titulo">Textos legales, en los dos idiomas</h2>
      <button type="button" class="btn btn-outline-primary" (click)="avisoCredencial.mostrar()">Aviso de credencial</button>
      <details class="acordeon">
        <summary>Condiciones de uso</summary>
        <condiciones-uso idioma="es" />
        <hr />
        <condiciones-uso idioma="eu" />
      </details>
    </section>
  `,
  imports: [CondicionesUsoComponent, DateTimeZonePipe, FormatDatePipe, FormatoNombrePipe, GeneroPipe, TelefonoPipe, TranslatePipe, TruncatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TextosMuestra {
  protected readonly avisoCredencial = inject(AvisoCredencialService);
  protected readonly breakpoints = inject(BreakpointService);
  /** In London just before midnight, and in Madrid already the next day. */
  protected readonly instante = Date.UTC(2021, 6, 15, 22, 30);
  protected readonly formatos: FormatoFecha[] = ['long', 'longWD', 'medium', 'short', 'hour', 'day', 'monthTitle'];
}
