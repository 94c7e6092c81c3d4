import { effect, inject, Injectable, Injector, untracked } from '@angular/core';
import { PacienteService } from '../api/paciente/paciente.service';
import { AppConstants } from '../config/app-constants';
import { ModalDialogService } from '../dialogs/modal-dialog.service';
import { I18nService } from '../texts/i18n.service';

/** Adds the Basque that the packaged dictionary lacks. */
@Injectable({ providedIn: 'root' })
export class MissingBasqueService {
  private readonly i18nService = inject(I18nService);
  private readonly pacienteService = inject(PacienteService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly injector = inject(Injector);

  /** What is missing is known only when the dictionary arrives: at the start, at a later choice of Basque, or never. */
  start(): void {
    this.addDayNames();
    effect(
      () => {
        const faltan = this.i18nService.getTraducciones();
        if (faltan.length) untracked(() => this.getTraduccionesBackend(faltan));
      },
      { injector: this.injector },
    );
    effect(() => this.i18nService.sinEuskera() && untracked(() => this.modalDialogService.avisarSinCargar()), { injector: this.injector });
  }

  /** Calendars show the Spanish short names as keys. */
  private addDayNames(): void {
    const { dayNamesShortES, dayNamesShortEU } = AppConstants.calendarSettings;
    this.i18nService.addAppTranslations(Object.fromEntries(dayNamesShortES.map((es, i) => [es, dayNamesShortEU[i]])));
  }

  /** Texts that were shipped before their Basque was ready. Without an answer they stay Spanish. */
  private getTraduccionesBackend(faltan: string[]): void {
    this.pacienteService.getTraducciones(faltan).subscribe({
      next: (textos) => this.i18nService.addAppTranslations(Object.fromEntries(textos.map(({ textoEs, textoEu }) => [textoEs, textoEu]))),
      error: () => undefined,
    });
  }
}
