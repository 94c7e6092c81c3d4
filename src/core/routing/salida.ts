import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationStart, Router, type CanActivateChildFn } from '@angular/router';
import { esLlamada } from '../auth/sala-en-pantalla.service';
import { ModalDialogInstanceService } from '../dialogs/modal-dialog-instance.service';

/** What stands around every page. */
const MARCO = 'app-header, app-footer, pre-app-header';

/**
 * Tells the ways out that a page knows nothing of, Back, the links of the frame and those inside a form, from those that it has itself, as
 * after a send.
 */
@Injectable({ providedIn: 'root' })
export class Salida {
  ajena = false;

  constructor() {
    inject(Router)
      .events.pipe(takeUntilDestroyed())
      .subscribe((event) => {
        if (!(event instanceof NavigationStart)) return;
        this.ajena = event.navigationTrigger !== 'imperative' || !!document.activeElement?.closest(`${MARCO}, main form a:not(.acciones a)`);
      });
  }
}

/** For every page: what was filled in on the one before is not lost without a question. A professional who calls is not kept waiting for it. */
export const SalidaGuard: CanActivateChildFn = (_pagina, { url }) =>
  esLlamada(url) || !inject(Salida).ajena || inject(ModalDialogInstanceService).pageMayGo();
