import { computed, inject, Injectable, linkedSignal, signal } from '@angular/core';
import { map, type Observable } from 'rxjs';
import type { Calle, Localidad } from '@core/api/formularios/general.records';
import { GeneralService } from '@core/api/formularios/general.service';
import type { DatosDemograficosPaciente } from '@core/api/paciente/paciente.datos.records';
import { PacienteService } from '@core/api/paciente/paciente.service';
import { orvaniaId, SIN_PROVINCIA } from '@core/config/provincias';
import { UnsentData } from '@core/dialogs/unsent-data';
import { ventanas } from '@core/dialogs/ventanas';
import { HttpCacheService } from '@core/http/http-cache.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { Carga, carga } from '@shared/peticiones/carga';
import { listaCalles } from '@shared/formularios/contacto/lista-calles';
import type { Sugerencia } from '@shared/formularios/sugerencias.component';
import { StringUtils } from '@shared/textos/string-utils';
import { avisarYSalir } from '@shared/peticiones/avisar-y-salir';
import { getCambios, hay } from './cambios';
import { datosDe, erroresDe, esOrvania, idDe, leerDatos, nombreDe, type Dato, type DatosEditables, type Parte } from './datos-editables';

/** The parts that the patient can open and change: their identity and their contact data. */
export const SECCIONES = {
  identidad: {
    partes: ['datosPersonales'],
    aviso: t('Para solicitar la modificación de tus datos identificativos, debes adjuntar un documento acreditativo (DNI/NIE o pasaporte)'),
  },
  contacto: {
    partes: ['direccionCodificada', 'datosContactoTIS'],
    aviso: t(
      'La solicitud de cambio en los Datos de Contacto modificará la información de la Tarjeta Individual Sanitaria y la información para las citas de Atención Especializada. Los avisos de Velmora seguirán llegando al teléfono y al correo de "Configuración".',
    ),
  },
} as const satisfies Record<string, { partes: readonly Parte[]; aviso: string }>;
export type Seccion = keyof typeof SECCIONES;

/**
 * The data that the health service has, and the same data as the patient has changed it. Only the differences are sent, so
 * this page compares two records, and has no `formulario()`.
 */
@Injectable()
export class DatosState {
  private readonly generalService = inject(GeneralService);
  private readonly pacienteService = inject(PacienteService);
  private readonly memory = inject(HttpCacheService);
  private readonly unsentData = inject(UnsentData);
  private readonly ventanas = ventanas();

  readonly carga = carga(
    () => this.pacienteService.getDatosDemograficosPaciente(),
    avisarYSalir(t('No se pudieron recuperar tus datos personales. Inténtalo más tarde.')),
    // Reading the data again would delete what the patient is typing.
    { sigue: () => !this.abiertas().length },
  );
  /** The data from the server. It never changes here. */
  readonly datos = computed((): DatosDemograficosPaciente => this.carga.datos() ?? {});
  private readonly antes = computed(() => leerDatos(this.datos(), StringUtils.formatDate));
  readonly form = linkedSignal(() => this.antes());
  /** The id of the house, as long as the street is still the one on record. */
  readonly idPortal = linkedSignal(() => this.datos().direccionCodificada?.portalDir?.id ?? null);

  readonly abiertas = signal<readonly Seccion[]>([]);
  private readonly partes = computed(() => this.abiertas().flatMap((seccion): readonly Parte[] => SECCIONES[seccion].partes));
  /** Only a patient who changes the address needs these lists. They can also type without them. */
  readonly listaCalles = listaCalles();
  readonly listaLocalidades = new Carga(() => this.generalService.getSugerenciasLocalidades());
  readonly calles = computed((): readonly Calle[] => this.listaCalles.datos() ?? []);
  readonly localidades = computed((): readonly Localidad[] => this.listaLocalidades.datos() ?? []);
  /** Fields that were filled by a choice in another field, until the patient leaves them. */
  readonly autorellenados = signal<ReadonlySet<Dato>>(new Set());

  readonly errores = computed(() => erroresDe(this.form(), this.localidades(), this.antes()));
  readonly cambios = computed(() => getCambios(this.datos(), this.antes(), this.form(), this.partes(), this.localidades()));
  readonly hayCambios = computed(() => hay(this.cambios()));
  readonly sinErrores = computed(
    () =>
      !this.partes()
        .flatMap(datosDe)
        .some((campo) => this.errores()[campo]),
  );

  /** True when the service has all the requested changes. A change of identity is never there at once, because a person checks it first. */
  constan(): Observable<boolean> {
    const [form, partes, localidades] = [this.form(), this.partes(), this.localidades()];
    return this.pacienteService
      .getDatosDemograficosPaciente({ manual: 'todo' })
      .pipe(map((datos) => !hay(getCambios(datos, leerDatos(datos, StringUtils.formatDate), form, partes, localidades))));
  }

  activaSeccion(seccion: Seccion): void {
    this.abiertas.update((abiertas) => [...abiertas, seccion]);
    if (seccion === 'contacto') for (const lista of [this.listaCalles, this.listaLocalidades]) lista.cargar();
    void this.ventanas.avisar(SECCIONES[seccion].aviso, { titulo: t('Aviso'), tipo: 'default', showCloseButton: true });
  }

  /** Asks the patient before their changes are deleted. */
  async cancelaSeccion(seccion: Seccion): Promise<void> {
    const partes: readonly Parte[] = SECCIONES[seccion].partes;
    const hayCambios = partes.some((parte) => this.cambios()[parte].length);
    if (hayCambios && (await this.ventanas.preguntar(t('¿Seguro que quieres cancelar los cambios introducidos?'))) !== 'si') return;
    const guardado = Object.fromEntries(partes.flatMap(datosDe).map((campo) => [campo, this.antes()[campo]]));
    this.form.update((form) => ({ ...form, ...guardado }));
    if (seccion === 'contacto') this.idPortal.set(this.datos().direccionCodificada?.portalDir?.id ?? null);
    this.abiertas.update((abiertas) => abiertas.filter((otra) => otra !== seccion));
    if (!this.hayCambios()) this.unsentData.forget();
    // Reads the data again, because it may have changed since the parts were opened.
    if (!this.abiertas().length) this.memory.expire();
  }

  escribir(campo: Dato, valor: string): void {
    this.form.update((form) => ({ ...form, [campo]: valor }));
  }

  /** A known street also fills in its place. */
  escribirCalle(valor: string | Sugerencia): void {
    if (typeof valor === 'string') return this.escribir('calleDir', valor);
    const calle = valor as Calle;
    this.idPortal.set(null);
    this.rellenar(
      { calleDir: calle, localidadDir: calle.localidad, ...ORVANIA },
      this.esDondeVive(calle.localidad) ? {} : this.sinCodigoPostalGuardado(),
    );
  }

  /** A street on record does not fit another place, so it is cleared. A street that the patient has just typed may fit, so it stays. */
  escribirLocalidad(valor: string | Sugerencia): void {
    if (typeof valor === 'string') return this.escribir('localidadDir', valor);
    const localidad = valor as Localidad;
    const nombre = nombreDe(this.form().calleDir);
    const conocida = this.calles().find(
      (calle) => nombre && idDe(calle.localidad) === idDe(localidad) && calle.nombre.toLowerCase().includes(nombre.toLowerCase()),
    );
    this.rellenar(
      { localidadDir: localidad, ...ORVANIA },
      { calleDir: { id: conocida?.id ?? '', nombre }, ...(!this.esDondeVive(localidad) && this.sinDomicilioGuardado()) },
    );
  }

  escribirProvincia({ id, nombre }: DatosEditables['provinciaDir']): void {
    const misma = nombre === this.datos().direccionCodificada?.provincia;
    const provinciaDir = id === SIN_PROVINCIA ? { id: '', nombre: '' } : { id, nombre };
    this.rellenar({ provinciaDir, pais: ORVANIA.pais }, misma ? {} : this.sinDomicilioGuardado());
  }

  /** The record may have the place without its municipality, and a typed place has no id. */
  private esDondeVive(localidad: Localidad): boolean {
    const suya = idDe(this.antes().localidadDir);
    return suya ? suya === idDe(localidad) : localidad.nombreConMunicipio === this.datos().direccionCodificada?.localidad;
  }

  /** Clears the street and the postcode if they are still those on record. */
  private sinDomicilioGuardado(): Partial<DatosEditables> {
    const [antes, form] = [this.antes(), this.form()];
    return {
      ...(nombreDe(form.calleDir) === nombreDe(antes.calleDir) && { calleDir: { id: '', nombre: '' } }),
      ...this.sinCodigoPostalGuardado(),
    };
  }

  private sinCodigoPostalGuardado = (): Partial<DatosEditables> =>
    this.form().codigoPostal === this.antes().codigoPostal ? { codigoPostal: '' } : {};

  readonly enOrvania = computed(() => esOrvania(this.form()));

  dejarCampo(campo: Dato): void {
    this.autorellenados.update((campos) => new Set([...campos].filter((otro) => otro !== campo)));
  }

  private rellenar(campos: Partial<DatosEditables>, otros: Partial<DatosEditables> = {}): void {
    this.form.update((form) => ({ ...form, ...campos, ...otros }));
    this.autorellenados.update((antes) => new Set([...antes, ...(Object.keys(campos) as Dato[])]));
  }
}

const ORVANIA = { provinciaDir: { id: orvaniaId, nombre: 'ORVANIA' }, pais: 'ESPAÑA' };
