import { effect, inject, untracked } from '@angular/core';
import type { Calle } from '@core/api/formularios/general.records';
import { GeneralService } from '@core/api/formularios/general.service';
import { I18nService } from '@core/texts/i18n.service';
import { Carga } from '../../peticiones/carga';

/** The streets that the health service knows. Call `cargar()` first. The names follow the language. */
export function listaCalles(): Carga<readonly Calle[]> {
  const [generalService, i18nService] = [inject(GeneralService), inject(I18nService)];
  const lista = new Carga<readonly Calle[]>(() => generalService.getSugerenciasCalles(i18nService.getCurrentLanguage()));
  effect(() => {
    i18nService.getCurrentLanguage();
    untracked(() => lista.datos() && lista.cargar());
  });
  return lista;
}
