/*
 * Runs the request form as a wizard: the buttons of the page call the state, which checks and
 * changes the step, and this class then moves focus and scroll to what appeared. The state is
 * provided here, so it starts afresh with each visit to the page and is shared by the step
 * components. The order matters in both directions: first the state changes, then Angular renders,
 * and only then can the new heading be found.
 */
import { afterNextRender, ChangeDetectionStrategy, Component, computed, ElementRef, inject, Injector } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { MarcoAsistenteComponent } from '@shared/pantalla/marco-asistente.component';
import { BreakpointService } from '@shared/pantalla/breakpoint.service';
import { scrollToElement } from '@shared/pantalla/desplazar';
import { PasosAsistenteComponent } from '@shared/pantalla/pasos-asistente.component';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { CargandoComponent } from '@shared/peticiones/cargando.component';
import { ConfirmacionComponent } from './pasos/confirmacion.component';
import { DatosBancariosComponent } from './pasos/datos-bancarios.component';
import { DatosBeneficiariosComponent } from './pasos/datos-beneficiarios.component';
import { DatosSolicitanteComponent } from './pasos/datos-solicitante.component';
import { CopagoSolicitudState } from './copago-solicitud.state';

/** Requests help with the price of medicines, step by step. */
@Component({
  selector: 'app-copago-solicitud',
  templateUrl: './copago-solicitud.component.html',
  styles: `
    @media print {
      :host {
        display: none;
      }
    }
  `,
  providers: [CopagoSolicitudState],
  imports: [
    MarcoAsistenteComponent,
    CargandoComponent,
    ConfirmacionComponent,
    DatosBancariosComponent,
    DatosBeneficiariosComponent,
    DatosSolicitanteComponent,
    PasosAsistenteComponent,
    RouterLink,
    TituloPaginaComponent,
    TranslateDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CopagoSolicitudComponent {
  private readonly elemento: HTMLElement = inject(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  protected readonly state = inject(CopagoSolicitudState);
  protected readonly estrecho = inject(BreakpointService).isXS;
  protected readonly lista = computed(() => this.state.datos.estado() === 'lista');
  /**
   * Follows the state's list of steps, so the title for beneficiaries is absent when there are
   * none to choose.
   */
  protected readonly titulos = computed(() => this.state.pasos().map(({ titulo }) => titulo));

  protected atras(): void {
    this.state.pasoAnterior();
    this.mostrarPaso();
  }

  protected adelante(event: Event): void {
    // Without this, the browser would submit the form itself and reload the page.
    event.preventDefault();
    // Read before pasoSiguiente(), which may change the answer. Going from the third of four steps
    // to the fourth makes esUltimo() true, and the focus would then not move to the last step.
    const ultimo = this.state.esUltimo();
    // An incomplete step stays on screen, and the last one starts the sending, so neither has a
    // new heading to show.
    if (this.state.pasoSiguiente() && !ultimo) this.mostrarPaso();
  }

  /** Moves the focus to the new step, because the focused button has disappeared with the old one. */
  private mostrarPaso(): void {
    const mostrar = () => {
      // Relies on each step having an h2 inside its form, and that heading must be focusable, for
      // instance through a tabindex, or focus() does nothing.
      const titulo = this.elemento.querySelector<HTMLElement>('form h2')!;
      // The browser's own jump is held back so that scrollToElement() alone decides the position,
      // with the top of the form as its target rather than the heading.
      titulo.focus({ preventScroll: true });
      scrollToElement(titulo.closest('form')!);
    };
    // Until the next render the old step is still in the page, and its heading would be found
    // instead. The injector is passed because this runs from an event, outside an injection
    // context.
    afterNextRender(mostrar, { injector: this.injector });
  }
}
