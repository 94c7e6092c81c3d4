/*
 * Prepares what the contact section shows: the rows of two summaries, and the settings and
 * suggestion order of its edit fields. No patient data is kept here. The summaries are computed
 * from the server's record in `DatosState`, while the postcode limits and the two suggestion tests
 * follow the form there, so they change as the patient edits.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import type { Calle } from '@core/api/formularios/general.records';
import { provincias } from '@core/config/provincias';
import { TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { CampoControlDirective } from '@shared/formularios/campo-control.directive';
import { CampoComponent } from '@shared/formularios/campo.component';
import { SugerenciasComponent, type Sugerencia } from '@shared/formularios/sugerencias.component';
import { DatosState } from './datos.state';
import { DATOS, esEspania, idDe } from './datos-editables';

/**
 * The patient's address, telephones and e-mail. The patient can change those of the health card; those of specialised care
 * follow from them.
 */
@Component({
  selector: 'tarjetas-contacto',
  templateUrl: './contacto.component.html',
  styles: '.tarjetas-contacto__titulo { margin: 0.5rem 0 1rem; }',
  imports: [CampoComponent, CampoControlDirective, SugerenciasComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactoComponent {
  protected readonly state = inject(DatosState);

  protected readonly editando = computed(() => this.state.abiertas().includes('contacto'));
  /**
   * Reads `datos()` and not the form, so a change that is still being typed does not show in these
   * rows.
   */
  protected readonly tarjetas = computed(() => {
    const { direccionCodificada, datosContactoTIS, direccionEspecializada, datosContactoEspecializada } = this.state.datos();
    return [
      { titulo: t('Datos de tarjeta individual sanitaria'), filas: filas(direccionCodificada, datosContactoTIS) },
      { titulo: t('Citación de Atención Especializada'), filas: filas(direccionEspecializada, datosContactoEspecializada) },
    ];
  });

  protected readonly nombres = DATOS.datosContactoTIS as Record<string, string>;
  /**
   * Sorted as a copy, because `sort` reorders its own array and `provincias` is shared with other
   * code.
   */
  protected readonly provincias = [...provincias].sort((a, b) => (a.nombre < b.nombre ? -1 : 1));
  /**
   * An empty or unknown country counts as foreign, so the postcode then has a maximum of 10 and
   * not 5.
   */
  protected readonly espania = computed(() => esEspania(this.state.form()));
  protected readonly telefonos = ['telefono', 'telefono2'] as const;
  /** Postcodes of other countries are longer, and have letters and signs. */
  protected readonly cortos = computed(
    () =>
      [
        { nombre: 'portal', etiqueta: t('Número, Portal'), maximo: 8, cifras: false },
        { nombre: 'piso', etiqueta: t('Piso'), maximo: 8, cifras: false },
        { nombre: 'puertaEscalera', etiqueta: t('Puerta, Escalera...'), maximo: 8, cifras: false },
        { nombre: 'codigoPostal', etiqueta: t('Código Postal'), maximo: this.espania() ? 5 : 10, cifras: this.espania() },
      ] as const,
  );

  /** Suggestions that fit the other field come first: the streets of the chosen place, and the place of the chosen street. */
  protected readonly deLaLocalidad = computed(() => {
    const id = idDe(this.state.form().localidadDir);
    // A typed place has the id ''. Without the `!!id` check, it would match each street whose
    // place has no id either.
    return (calle: Sugerencia) => !!id && idDe((calle as Calle).localidad) === id;
  });
  protected readonly deLaCalle = computed(() => {
    const calle = this.state.form().calleDir;
    // Only a street picked from the suggestions carries its place. One read from the record has
    // just an id and a name, so `id` is '' here and no place is preferred.
    const id = typeof calle === 'string' ? '' : idDe(calle.localidad ?? '');
    return (localidad: Sugerencia) => !!id && idDe(localidad) === id;
  });
}

type Textos = Partial<Record<'domicilio' | 'codigoPostal' | 'localidad' | 'provincia' | 'pais' | 'telefono' | 'telefono2' | 'email', string | null>>;

/**
 * A missing address or contact leaves its values undefined but keeps the rows, so both summaries
 * have the same labels in the same order.
 */
function filas(direccion: Textos | null | undefined, contacto: Textos | null | undefined) {
  return [
    [t('Domicilio'), direccion?.domicilio],
    [t('Código Postal'), direccion?.codigoPostal],
    [t('Localidad'), direccion?.localidad],
    [t('Provincia'), direccion?.provincia],
    [t('País'), direccion?.pais],
    [t('Teléfono principal'), contacto?.telefono],
    [t('Teléfono secundario'), contacto?.telefono2],
    [t('Correo electrónico'), contacto?.email],
  ] as const;
}
