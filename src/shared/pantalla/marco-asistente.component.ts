import { ChangeDetectionStrategy, Component, ViewEncapsulation } from '@angular/core';

/** The page of a wizard: `<pasos-asistente>` beside the card. Only wizards need this style sheet, so it loads with them. */
@Component({
  selector: '.asistente',
  template: '<ng-content />',
  styleUrl: './marco-asistente.component.scss',
  encapsulation: ViewEncapsulation.None,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MarcoAsistenteComponent {}
