/*
 * Describes the two menus of the header as data. The main menu is a constant whose entries carry
 * their own conditions; the header passes it through `CondicionService.visibles` and uses
 * `esGrupo` to tell a plain link from a list. The user menu is built anew by `menuUsuario` from an
 * `EstadoUsuario`, which the user bar derives from the session, the device and the window width.
 * That function settles what depends on the state and leaves permissions on the entries as
 * conditions.
 */
import { inject } from '@angular/core';
import { AuthenticationService } from '@core/session/authentication.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import type { Condicion, Entrada } from '../menu/entrada';
import {
  autotest,
  cartilla,
  certificadoCovid,
  coagulacion,
  comunicacion,
  consentimiento,
  copago,
  deTodas,
  donaciones,
  donantes,
  informes,
  justificanteVacuna,
  listasEspera,
  recomendaciones,
  resultadosPruebas,
  vacuna,
  voluntades,
} from '../menu/entradas-comunes';

/** A first-level item that opens a list. */
export interface Grupo extends Condicion {
  texto: string;
  /**
   * Both COVID-19 groups use the same value here, while their `lista` differs. Their `soloCitas`
   * conditions are opposite.
   */
  boton: string;
  lista: string;
  /**
   * These entries keep their own conditions, beside those that the group has through `Condicion`.
   */
  entradas: readonly Entrada[];
}

/**
 * Looks only for the property, so a group with an empty list is still a group. An `Entrada` must
 * therefore never get a property with this name.
 */
export const esGrupo = (elemento: Entrada | Grupo): elemento is Grupo => 'entradas' in elemento;

/**
 * Shared by both COVID-19 groups, so that they show the same text.
 */
const campania = t('Campaña vacunación');

/** The main menu, from left to right. */
export const menuPrincipal: readonly (Entrada | Grupo)[] = [
  {
    texto: t('Inicio'),
    boton: 'inicio-dropdown',
    lista: 'menu-inicio',
    entradas: [
      // On the web, the footer has this link.
      { texto: t('Aviso legal'), ruta: '/aviso-legal', soloApp: true },
      { texto: t('Política de privacidad'), ruta: '/privacidad' },
      { texto: t('Bienvenida'), ruta: '/tour', soloCitas: false, soloAncho: true },
      { texto: t('Encuesta'), ruta: '/encuesta', soloCitas: false },
      { texto: t('Incidencias'), ruta: '/incidencias' },
      { texto: t('Sugerencias/Reclamaciones'), ruta: '/reclamaciones', soloCitas: false },
      { texto: t('Preguntas frecuentes'), ruta: '/faq' },
      { texto: t('Enlaces de interés'), ruta: '/links' },
      { texto: t('Otras Apps del SOS-K'), ruta: '/otras-apps' },
    ],
  },
  {
    texto: t('Información clínica'),
    boton: 'informacion-dropdown',
    lista: 'menu-informacion-clinica',
    soloCitas: false,
    permisos: ['informes_view', 'tratamientos_view', 'prescripcionesAmbulatorias_view', 'anticoagulacion_view', 'vacunas_view'],
    entradas: [
      cartilla,
      coagulacion,
      { texto: t('Datos de embarazo'), ruta: '/datos-embarazo', permisos: ['embarazo_view'] },
      informes,
      { texto: t('Tratamientos'), ruta: '/hoja-medicacion', permisos: ['tratamientos_view', 'prescripcionesAmbulatorias_view'] },
      voluntades,
      donaciones,
      listasEspera,
    ],
  },
  { texto: t('Citas'), ruta: '/citas', soloCitas: false, permisos: ['citas_view'] },
  { texto: t('Cita Previa'), ruta: '/citas/solicitud-cita', soloCitas: true, permisos: ['citas_view'] },
  { texto: t('Solicitar contraseña'), ruta: '/verificacion/telefono', soloCitas: true, permisos: ['autoregistroUsuario_view'] },
  { texto: t('Automediciones'), ruta: '/monitorizacion', soloCitas: false, permisos: ['monitorizacion_view'] },
  {
    texto: 'COVID-19',
    boton: 'covid-dropdown',
    lista: 'menu-covid-basico',
    soloCitas: false,
    permisos: [
      'covidEnvioAutotest_view',
      'covidCertificadoVerde_view',
      'covidPruebas_view',
      'coronavirus_view',
      'covidElisa_view',
      'covidVacuna_view',
      'covidCitaVacuna_view',
    ],
    entradas: [
      autotest,
      certificadoCovid,
      // On the page of this entry, "Citas" is already marked.
      ...vacuna(campania, { sinMarcar: true }),
      consentimiento,
      justificanteVacuna,
      resultadosPruebas,
      recomendaciones,
    ],
  },
  {
    texto: 'COVID-19',
    boton: 'covid-dropdown',
    lista: 'menu-covid-completo',
    soloCitas: true,
    permisos: ['covidEnvioAutotest_view', 'coronavirus_view', 'covidCitaVacuna_view'],
    entradas: [...vacuna(campania), consentimiento, recomendaciones, autotest],
  },
  {
    texto: t('Comunicación'),
    boton: 'comunicacion-dropdown',
    lista: 'menu-comunicacion',
    soloCitas: false,
    permisos: deTodas(comunicacion),
    entradas: comunicacion,
  },
  {
    texto: t('Servicios on-line'),
    boton: 'servicios-dropdown',
    lista: 'menu-servicios-online',
    entradas: [copago, { texto: t('Registro Voluntades anticipadas'), pagina: 'voluntades', icono: 'icon-export' }, donantes],
  },
];

/** What decides about the entries of the user menu, besides permissions. */
export interface EstadoUsuario {
  representaAOtros: boolean;
  /**
   * The user bar sets this only when there is nobody in `representados`, so it is never true
   * together with `representaAOtros`. The two entries they bring in lead to the same route.
   */
  actuaPorOtro: boolean;
  /**
   * Can be true while `actuaPorOtro` is false: a represented person may also sign in on their own.
   */
  esRepresentado: boolean;
  /**
   * Takes away the request for representation, the password and the settings.
   */
  limitarRepresentado: boolean;
  /**
   * Changes only the text of the password entry; the route is the same.
   */
  sinPassword: boolean;
  /** True without a footer, which otherwise leads to the same page. */
  sinPie: boolean;
  /**
   * Has an effect only together with `sinPie`, because the mark belongs to "Acerca de".
   */
  updateApp: boolean;
}

/**
 * `inject` runs when the action is carried out, not when this constant is created, so the caller
 * must provide an injection context. The user bar also offers this entry alone while it is
 * reduced.
 */
export const salir: Entrada = { texto: t('Salir'), accion: () => inject(AuthenticationService).logout() };

/**
 * Depends on nothing but `estado`. For example, with `actuaPorOtro`, `esRepresentado` and
 * `limitarRepresentado` true, the result is the way back, the two data pages and "Salir".
 */
export function menuUsuario(estado: EstadoUsuario): readonly Entrada[] {
  const { representaAOtros, actuaPorOtro, esRepresentado, limitarRepresentado, sinPassword, sinPie, updateApp } = estado;
  // Gives an empty list when the condition is false, so that the spread adds nothing and leaves no
  // gap in the menu.
  const si = (condicion: boolean, ...entradas: Entrada[]) => (condicion ? entradas : []);
  const representacion = { permisos: ['representacion_view'], resaltada: true };
  // The order here is the order in the menu.
  const propias = [
    ...si(representaAOtros, { ...representacion, texto: t('Usuarios representados'), ruta: '/usuario/representacion', icono: 'icon-users' }),
    // This page switches back at once, so it needs no permission of the other person.
    ...si(actuaPorOtro, { resaltada: true, texto: t('Volver a tu usuario'), ruta: '/usuario/representacion', icono: 'icon-user' }),
    ...si(!esRepresentado && !limitarRepresentado, {
      ...representacion,
      texto: t('Solicitar representación'),
      ruta: '/usuario/solicitud-representacion',
      icono: 'icon-user-add',
    }),
    { texto: t('Datos de usuario'), ruta: '/usuario/datos', permisos: ['datosUsuario_view'] },
    { texto: t('Mis centros sanitarios'), ruta: '/usuario/centros-sanitarios', permisos: ['datosUsuario_view'] },
    ...si(
      !limitarRepresentado,
      { texto: sinPassword ? t('Crear contraseña') : t('Cambiar contraseña'), ruta: '/usuario/password' },
      { texto: t('Configuración'), ruta: '/usuario/configuracion' },
    ),
    ...si(sinPie, { texto: t('Acerca de'), ruta: '/about', marca: updateApp ? '1' : undefined }),
  ];
  // `soloCitas: false` comes last in the spread, so it holds for each of these entries whatever
  // they say themselves. `salir` is added afterwards and stays free of conditions, which keeps the
  // way out in the menu for everybody.
  return [...propias.map((entrada): Entrada => ({ ...entrada, soloCitas: false })), salir];
}
