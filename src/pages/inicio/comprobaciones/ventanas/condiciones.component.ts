import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CondicionesUsoComponent } from '@shared/legal/condiciones-uso.component';

@Component({
  selector: 'inicio-condiciones',
  template: '<condiciones-uso idioma="es" /><hr /><condiciones-uso idioma="eu" />',
  imports: [CondicionesUsoComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CondicionesComponent {}
