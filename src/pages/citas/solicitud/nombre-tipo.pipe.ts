import { inject, Pipe, type PipeTransform } from '@angular/core';
import type { TipoServicio } from '@core/api/citas/citas-solicitud.records';
import { I18nService } from '@core/texts/i18n.service';

/**
 * The name of a type of service in the current language. It may come from the page's address, which anybody can write, so its
 * Basque name is data and never enters the dictionary.
 */
export const nombreTipo = ({ descripcion, descripcion_eu }: TipoServicio, i18n: I18nService) =>
  i18n.pick({ es: descripcion, eu: descripcion_eu || i18n.translate(descripcion) });

@Pipe({ name: 'nombreTipo', pure: false })
export class NombreTipoPipe implements PipeTransform {
  private readonly i18n = inject(I18nService);
  transform = (tipo: TipoServicio) => nombreTipo(tipo, this.i18n);
}
