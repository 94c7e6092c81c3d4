import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { AuthenticationService } from '../../core/session/authentication.service';
import { GlobalService } from '../../core/session/global.service';
import { TranslateDirective } from '../../core/texts/translate';

/** Who is signed in, and the ways to every page. */
@Component({
  selector: 'app-header',
  templateUrl: './header.component.html',
  imports: [RouterLink, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HeaderComponent {
  protected readonly globalService = inject(GlobalService);
  protected readonly auth = inject(AuthenticationService);
}
