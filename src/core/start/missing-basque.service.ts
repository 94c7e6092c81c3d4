import { effect, inject, Injectable, Injector, untracked } from '@angular/core';
import { PacienteService } from '../api/paciente/paciente.service';
import { AppConstants } from '../config/app-constants';
import { ModalDialogService } from '../dialogs/modal-dialog.service';
import { I18nService } from '../texts/i18n.service';

/** Adds the Basque texts that are missing in the packaged dictionary. */
@Injectable({ providedIn: 'root' })
export class MissingBasqueService {
  private readonly i18nService = inject(I18nService);
  private readonly pacienteService = inject(PacienteService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly injector = inject(Injector);

  /** The missing texts are known only when the dictionary arrives: at the start, when the patient later chooses Basque, or never. */
  start(): void {
    this.addDayNames();
    effect(
      () => {
        const faltan = this.i18nService.getTraducciones();
        if (faltan.length) untracked(() => this.getTraduccionesBackend(faltan));
      },
      { injector: this.injector },
    );
    effect(() => this.i18nService.isBasqueMissing() && untracked(() => this.modalDialogService.avisarSinCargar()), { injector: this.injector });
  }

  /** Calendars use the short Spanish names of the days as keys. */
  private addDayNames(): void {
    const { dayNamesShortES, dayNamesShortEU } = AppConstants.calendarSettings;
    this.i18nService.addAppTranslations(Object.fromEntries(dayNamesShortES.map((es, i) => [es, dayNamesShortEU[i]])));
  }

  /** Asks the server for texts whose Basque was not ready at the release. Without an answer, they stay in Spanish. */
  private getTraduccionesBackend(faltan: string[]): void {
    this.pacienteService.getTraducciones(faltan).subscribe({
      next: (textos) => this.i18nService.addAppTranslations(Object.fromEntries(textos.map(({ textoEs, textoEu }) => [textoEs, textoEu]))),
      error: () => undefined,
    });
  }
}
