import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { GlobalService } from '@core/session/global.service';
import { PermisosService } from '@core/session/permisos.service';
import { TranslateDirective } from '@core/texts/translate';

/**
 * The column beside the lists, with the links to send a report and to ask for a copy. The health service may close either of them,
 * and says why.
 */
@Component({
  selector: 'informes-lateral',
  templateUrl: './lateral.component.html',
  styles: `
    @media print {
      :host {
        display: none;
      }
    }
  `,
  imports: [RouterLink, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LateralComponent {
  private readonly globalService = inject(GlobalService);
  protected readonly tiene = inject(PermisosService).tiene;
  protected readonly msgBloqueoSolicitud = this.mensaje('solicitudInforme_block');
  protected readonly msgBloqueoSubida = this.mensaje('subidaInforme_block');

  /** The reason why something is closed. Without a message, it is open. */
  private mensaje(permiso: string): string {
    return this.tiene(permiso) ? this.globalService.getMsgFromPermission(permiso) : '';
  }
}
