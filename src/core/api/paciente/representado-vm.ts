import type { I18nService } from '../../texts/i18n.service';
import { madridTime } from '../../texts/madrid';
import { translationMarker } from '../../texts/translation-marker';
import { Genero, TipoRepresentacion, type Representado } from './paciente.records';

/** A represented person, with the texts that a page shows. */
export type RepresentadoVM = ReturnType<typeof representadoVM>;

/** Call this inside a `computed`, so that the notice follows the language. */
export function representadoVM(representado: Representado, i18n: Pick<I18nService, 'instant'>) {
  const { kelnu, apellido1, apellido2, fechaNacimiento, checkRepresentante, numDiasMenor16 } = representado;
  const nombre = representado.nombre ?? '';
  return {
    kelnu,
    nombre,
    apellidos: [apellido1, apellido2].filter(Boolean).join(' '),
    edad: anios(fechaNacimiento),
    checkRepresentante,
    textoTipoRepresentacion: tipo(representado),
    /** False when the representation has ended, because the record can no longer be opened. */
    mostrarBoton: numDiasMenor16 !== -1,
    textoBloqueo16: aviso16(nombre, numDiasMenor16, (text) => i18n.instant(text)),
  };
}

function aviso16(nombre: string, dias: number | null | undefined, t: (text: string) => string): string {
  if (dias === -1) return `${nombre} ${t('ha dejado de estar representado/a y tiene pendiente renovar la acreditación.')}`;
  if (!Number.isInteger(dias) || dias! < 1) return '';
  return `${t('En los próximos')} ${dias} ${t('días,')} ${nombre} ${t('cumplirá 16 años y dejará de estar representado/a.')}`;
}

function tipo({ tipoRepresentacion, genero }: Representado): string {
  if (tipoRepresentacion !== TipoRepresentacion.padre && tipoRepresentacion !== TipoRepresentacion.madre) {
    return translationMarker('Curatela/Guarda de hecho (tutor)');
  }
  return genero === Genero.hombre ? translationMarker('Hijo') : translationMarker('Hija');
}

/** The age in whole years. A birthday begins at midnight in Madrid. */
function anios(nacimiento: number | null | undefined): number | null {
  if (nacimiento == null) return null;
  const [hoy, dia] = [madridTime(Date.now()), madridTime(nacimiento)];
  const cumplidos = hoy.month > dia.month || (hoy.month === dia.month && hoy.day >= dia.day);
  return hoy.year - dia.year - (cumplidos ? 0 : 1);
}
