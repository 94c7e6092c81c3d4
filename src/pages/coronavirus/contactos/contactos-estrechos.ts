import type { AmbitoContactoCoronavirus, ContactoCoronavirus } from '@core/api/coronavirus/coronavirus.records';
import type { I18nService } from '@core/texts/i18n.service';

/** A contact that has not been sent yet has only the fields that the patient has filled in. */
export type Contacto = Partial<ContactoCoronavirus>;

/** A contact, with the texts of its row. */
export interface ContactoEstrechoVM {
  contacto: Contacto;
  nombre: string;
  telefono: string;
  ambitoText: string;
  editable: boolean;
}

export const nombreAmbito = (ambito: AmbitoContactoCoronavirus | undefined, i18n: I18nService) =>
  i18n.pick({ es: ambito?.nombre_es, eu: ambito?.nombre_eu });

/** The contacts that the health service has reviewed come first. */
export const filasDe = (contactos: readonly Contacto[], ambitos: readonly AmbitoContactoCoronavirus[], i18n: I18nService): ContactoEstrechoVM[] =>
  contactos
    .map((contacto) => ({
      contacto,
      nombre: [contacto.nombre, contacto.apellido1, contacto.apellido2].filter(Boolean).join(' '),
      telefono: contacto.telefono || '--- --- ---',
      ambitoText: nombreAmbito(
        ambitos.find(({ id }) => id === contacto.ambito),
        i18n,
      ),
      editable: !!contacto.editable,
    }))
    .sort((a, b) => Number(a.editable) - Number(b.editable));
