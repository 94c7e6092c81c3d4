import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { EnvService } from '@core/config/env.service';
import { I18nService } from '@core/texts/i18n.service';
import { translationMarker } from '@core/texts/translation-marker';
import { StringUtils } from './string-utils';

/** Code uses these pipes as well: `inject(TruncatePipe).transform(…)`. */

/** "h" or "m" as a word, still to be translated. */
@Pipe({ name: 'genero' })
@Injectable({ providedIn: 'root' })
export class GeneroPipe implements PipeTransform {
  transform(sexo: string | null | undefined): string {
    const letra = sexo?.trim().toLowerCase();
    return letra === 'h' ? translationMarker('Hombre') : letra === 'm' ? translationMarker('Mujer') : '';
  }
}

/** `texto | truncate: [125, '…']`: cuts a text after this many characters, by default 20. */
@Pipe({ name: 'truncate' })
@Injectable({ providedIn: 'root' })
export class TruncatePipe implements PipeTransform {
  transform(text: string | null | undefined, options?: readonly [limit?: number | string, trail?: string] | number): string {
    const [limit = 20, trail = '...'] = Array.isArray(options) ? options : [];
    return text && text.length > Number(limit) ? text.slice(0, Number(limit)) + trail : (text ?? '');
  }
}

/** A Spanish telephone number in groups, as people say it: 945 000 001. */
@Pipe({ name: 'telefono' })
@Injectable({ providedIn: 'root' })
export class TelefonoPipe implements PipeTransform {
  transform = (telefono: string | null | undefined) =>
    (telefono ?? '').replace(/^(\+34)?\s*(\d{3})\s*(\d{3})\s*(\d{3})$/, (_, prefijo, ...grupos) =>
      [prefijo, ...grupos.slice(0, 3)].filter(Boolean).join(' '),
    );
}

const PARTICULAS = /^(de|del|la|las|los|el|y|e|o|en|a|con|para|por|eta)$/;
const ROMANOS = /^[IVX]+$/;

/** The server writes centres and specialities in capitals: "HOSPITAL DE ORVANIA II" becomes "Hospital de Orvania II". */
@Pipe({ name: 'formatoNombre' })
@Injectable({ providedIn: 'root' })
export class FormatoNombrePipe implements PipeTransform {
  transform(nombre: string | null | undefined): string {
    if (!nombre || nombre !== nombre.toUpperCase()) return nombre ?? '';
    return nombre.replace(/\p{L}+/gu, (palabra, inicio: number) => {
      const minuscula = palabra.toLowerCase();
      if (ROMANOS.test(palabra) && inicio > 0 && palabra !== 'Y') return palabra;
      return inicio > 0 && PARTICULAS.test(minuscula) ? minuscula : StringUtils.FirstLetterUppercase(minuscula);
    });
  }
}

/** The question before a new address gives the patient other doctors. The server says what would change, as plain text. */
@Pipe({ name: 'filterCambioZB', pure: false })
@Injectable({ providedIn: 'root' })
export class FilterCambioZBPipe implements PipeTransform {
  private readonly i18n = inject(I18nService);

  transform(detalle: string | null | undefined): string {
    const texto = (detalle ?? '').replace(/[&<>]/g, (signo) => `&#${signo.charCodeAt(0)};`);
    const aviso = translationMarker('El cambio de domicilio supone también un cambio de zona básica de salud.');
    const pregunta = translationMarker('¿Quieres continuar con la solicitud?');
    return [this.i18n.instant(aviso), texto, this.i18n.instant(pregunta)].map((parrafo) => (parrafo ? `<p>${parrafo}</p>` : '')).join('');
  }
}

/** The complete address of a page on the server, for the system's browser. */
@Pipe({ name: 'urlApp' })
@Injectable({ providedIn: 'root' })
export class UrlAppPipe implements PipeTransform {
  private readonly envService = inject(EnvService);
  transform = (path: string) => this.envService.getUrlApp() + path;
}
