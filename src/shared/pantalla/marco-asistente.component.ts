import { ChangeDetectionStrategy, Component, ViewEncapsulation } from '@angular/core';

/** A wizard's page: its `<pasos-asistente>` beside its card. Only wizards need the style of it, which comes with them. */
@Component({
  selector: '.asistente',
  template: '<ng-content />',
  styleUrl: './marco-asistente.component.scss',
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarcoAsistenteComponent {}
