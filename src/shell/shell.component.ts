/*
 * Puts the header and the represented person's notice around the signed-in routes. Routes join the
 * frame through withShell, which also attaches the guards that run before a child page opens.
 */
import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { RouterOutlet, type Route, type Routes } from '@angular/router';
import { AuthenticationService } from '@core/session/authentication.service';
import { UnsentDataGuard } from '@core/routing/back-navigation';
import { PendientesGuard } from '@core/session/guards';
import { translationMarker } from '@core/texts/translation-marker';
import { HeaderComponent } from './header/header.component';
import { PersonaRepresentadaComponent } from './persona-representada.component';

/** The frame of every signed-in page. The header stays for the whole session, whatever page is below it. */
@Component({
  selector: 'app-shell',
  templateUrl: './shell.component.html',
  imports: [RouterOutlet, HeaderComponent, PersonaRepresentadaComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShellComponent {
  protected readonly auth = inject(AuthenticationService);
  /**
   * Undefined until the view has been created, and whenever the template shows no header.
   */
  protected readonly cabecera = viewChild(HeaderComponent);

  /**
   * The empty path leaves the children's addresses unchanged. Both guards must agree before a
   * child opens.
   */
  static readonly withShell = (children: Routes): Route => ({
    path: '',
    component: ShellComponent,
    canActivateChild: [UnsentDataGuard, PendientesGuard],
    children,
    data: { reuse: true, breadcrumb: translationMarker('Inicio') },
  });
}
