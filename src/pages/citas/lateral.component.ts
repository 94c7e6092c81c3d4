import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TipoDestacadoCitacion } from '@core/api/paciente/paciente.records';
import { GlobalService } from '@core/session/global.service';
import { TranslateDirective } from '@core/texts/translate';
import { NormativaCitasComponent } from './justificacion/normativa-citas.component';

/** The column beside the lists: the link to the booking, the rules for missed appointments, and the season's vaccination campaign. */
@Component({
  selector: 'citas-lateral',
  templateUrl: './lateral.component.html',
  styleUrl: './lateral.component.scss',
  imports: [NormativaCitasComponent, RouterLink, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LateralComponent {
  private readonly globalService = inject(GlobalService);
  protected readonly TipoDestacadoCitacion = TipoDestacadoCitacion;
  protected readonly campana = computed(() => this.globalService.globalData().tipoDestacadoCitacion);
}
