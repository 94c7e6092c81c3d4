/*
 * Frames a group of routes with just the represented person's notice and the page itself. When the
 * session has ended, the page is hidden but not destroyed, because the outlet stays in the
 * document.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { RouterOutlet, type Routes } from '@angular/router';
import { UnsentDataGuard } from '@core/routing/back-navigation';
import { AuthenticationService } from '@core/session/authentication.service';
import { PersonaRepresentadaComponent } from './persona-representada.component';

/** The frame for pages without header and menus: those of the public site, and those before the sign-in. */
@Component({
  selector: 'app-pagina-suelta',
  template: `
    <persona-representada />
    <main class="main-content" id="main-content" tabindex="-1" [hidden]="hasEnded()"><router-outlet /></main>
  `,
  imports: [PersonaRepresentadaComponent, RouterOutlet],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PaginaSueltaComponent {
  protected readonly hasEnded = inject(AuthenticationService).hasEnded;

  /**
   * Wraps routes in this frame without adding to their address, as the path is empty. The guard
   * runs for each child route that is opened.
   */
  static readonly con = (children: Routes) => ({ path: '', component: PaginaSueltaComponent, canActivateChild: [UnsentDataGuard], children });
}
