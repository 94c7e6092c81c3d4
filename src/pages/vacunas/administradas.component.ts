import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import type { Vacunas } from '@core/api/salud/vacunas.records';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { DateTimeZonePipe } from '@shared/fechas/fechas.pipes';
import { BreakpointService } from '@shared/pantalla/breakpoint.service';
import { CarruselComponent } from '@shared/pantalla/carrusel.component';
import { DesplegableComponent } from '@shared/pantalla/desplegable.component';
import { DetallesVacunaComponent } from './detalles-vacuna.component';
import { esNoValida } from './registro';

/** The vaccines that the patient has received: rows with column titles, and on a phone cards to swipe through. */
@Component({
  selector: 'vacunas-administradas',
  templateUrl: './administradas.component.html',
  styleUrl: './administradas.component.scss',
  imports: [CarruselComponent, DateTimeZonePipe, DesplegableComponent, DetallesVacunaComponent, NgTemplateOutlet, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AdministradasComponent {
  readonly registro = input.required<Vacunas>();
  protected readonly activa = signal(0);
  protected readonly esNoValida = esNoValida;
  private readonly isPhone = inject(BreakpointService).isPhone;
  /** Cards are also for browsers in which rows cannot share columns: before Chrome 117. */
  protected readonly enTarjetas = computed(() => this.isPhone() || !CSS.supports('grid-template-columns', 'subgrid'));
}
