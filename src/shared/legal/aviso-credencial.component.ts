import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { environment } from '@env/environment';
import { AuthenticationService } from '@core/session/authentication.service';
import { PermisosService } from '@core/session/permisos.service';
import { TranslatePipe } from '@core/texts/translate';
import { ExternalLinkDirective } from '../enlaces/external-link.directive';

/**
 * A patient who signs in with code and birth date may only book. This notice tells them so, in both languages, and how they
 * get full access: with a credential that they already have, or by requesting one.
 */
@Component({
  selector: 'aviso-credencial',
  templateUrl: './aviso-credencial.component.html',
  imports: [ExternalLinkDirective, NgTemplateOutlet, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AvisoCredencialComponent {
  protected readonly auth = inject(AuthenticationService);
  protected readonly idiomas = ['es', 'eu'] as const;
  protected readonly identificacion = environment.identificacion;

  private readonly permisos = inject(PermisosService);
  protected readonly puedePedirContrasena = this.permisos.tiene('autoregistroUsuario_view');
  protected readonly yaEsUsuario = this.permisos.tiene('existeUsuario_view');
}
