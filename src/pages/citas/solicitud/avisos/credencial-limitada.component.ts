import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ModalDialogComponent } from '../../../../core/dialogs/modal-dialog.component';
import { AuthenticationService } from '../../../../core/session/authentication.service';
import { PermisosService } from '../../../../core/session/permisos.service';
import type { Idioma } from '../../../../core/texts/i18n.service';
import { TranslatePipe } from '../../../../core/texts/translate';
import { environment } from '../../../../environments/environment';
import { ExternalLinkDirective } from '../../../../shared/plantillas/external-link.directive';

/** Why somebody who gave only a code and a birth date sees nothing but booking, and the ways to see everything; in both languages. */
@Component({
  selector: 'credencial-limitada',
  templateUrl: './credencial-limitada.component.html',
  imports: [ExternalLinkDirective, NgTemplateOutlet, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CredencialLimitadaComponent {
  private readonly authenticationService = inject(AuthenticationService);
  private readonly dialogo = inject(ModalDialogComponent);
  protected readonly tiene = inject(PermisosService).tiene;
  protected readonly identificacion = environment.identificacion;
  protected readonly idiomas: readonly Idioma[] = ['es', 'eu'];

  /** Signs in again, with more. */
  protected salir(): void {
    this.dialogo.end();
    this.authenticationService.logout();
  }
}
