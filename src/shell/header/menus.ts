import { TipoDestacadoCitacion } from '../../core/api/paciente.records';
import { translationMarker as t } from '../../core/texts/translation-marker';
import type { Condicion, Entrada } from '../menu/entrada';

/** A first-level item that opens a list. */
export interface Grupo extends Condicion {
  texto: string;
  boton: string;
  lista: string;
  entradas: readonly Entrada[];
}

export const esGrupo = (elemento: Entrada | Grupo): elemento is Grupo => 'entradas' in elemento;

const autotest: Entrada = {
  texto: t('Comunicar positivo en autotest'),
  ruta: '/coronavirus/positivos-autotest',
  permisos: ['covidEnvioAutotest_view'],
};
const consentimiento: Entrada = {
  texto: t('Consentimiento informado menores de 16 años'),
  accion: 'consentimiento',
  icono: 'icon-download',
  permisos: ['coronavirus_view'],
};
const recomendaciones: Entrada = {
  texto: t('Recomendaciones generales'),
  ruta: '/coronavirus/recomendaciones',
  permisos: ['coronavirus_view'],
};

/** One booking page; the campaign gives it its name, and without a campaign there is nothing to book. */
const vacuna = (mas: Partial<Entrada> = {}): Entrada[] =>
  [
    { texto: t('Campaña vacunación'), campania: TipoDestacadoCitacion.otonio },
    { texto: t('Cita vacuna COVID-19'), campania: TipoDestacadoCitacion.covid },
  ].map((nombre) => ({ ...nombre, ruta: '/citas/solicitud-cita-vacuna-covid', permisos: ['covidCitaVacuna_view'], ...mas }));

/** The main menu, from left to right. */
export const menuPrincipal: readonly (Entrada | Grupo)[] = [
  {
    texto: t('Inicio'),
    boton: 'inicio-dropdown',
    lista: 'menu-inicio',
    entradas: [
      // On the web the footer leads there.
      { texto: t('Aviso legal'), ruta: '/aviso-legal', soloApp: true },
      { texto: t('Política de privacidad'), ruta: '/privacidad' },
      { texto: t('Bienvenida'), ruta: '/tour', credencial: 'completa', soloAncho: true },
      { texto: t('Encuesta'), ruta: '/encuesta', credencial: 'completa' },
      { texto: t('Incidencias'), ruta: '/incidencias' },
      { texto: t('Sugerencias/Reclamaciones'), ruta: '/reclamaciones', credencial: 'completa' },
      { texto: t('Preguntas frecuentes'), ruta: '/faq' },
      { texto: t('Enlaces de interés'), ruta: '/links' },
      { texto: t('Otras Apps del SOS-K'), ruta: '/otras-apps' },
    ],
  },
  {
    texto: t('Información clínica'),
    boton: 'informacion-dropdown',
    lista: 'menu-informacion-clinica',
    credencial: 'completa',
    permisos: ['informes_view', 'tratamientos_view', 'prescripcionesAmbulatorias_view', 'anticoagulacion_view', 'vacunas_view'],
    entradas: [
      { texto: t('Cartilla de vacunación'), ruta: '/cartilla-vacunacion', permisos: ['vacunas_view'] },
      { texto: t('Control de coagulación'), ruta: '/control-coagulacion', permisos: ['anticoagulacion_view'] },
      { texto: t('Datos de embarazo'), ruta: '/datos-embarazo', permisos: ['embarazo_view'] },
      { texto: t('Informes'), ruta: '/informes', permisos: ['informes_view'] },
      { texto: t('Tratamientos'), ruta: '/hoja-medicacion', permisos: ['tratamientos_view', 'prescripcionesAmbulatorias_view'] },
      { texto: t('Voluntades anticipadas'), ruta: '/voluntades-anticipadas', permisos: ['voluntades_view'] },
      { texto: t('Donaciones HEMVA'), ruta: '/donacion', permisos: ['analiticasHEMVA_view'] },
      { texto: t('Listas de espera'), ruta: '/listas-espera', permisos: ['listasEspera_view'] },
    ],
  },
  { texto: t('Citas'), ruta: '/citas', credencial: 'completa', permisos: ['citas_view'] },
  { texto: t('Cita Previa'), ruta: '/citas/solicitud-cita', credencial: 'debil', permisos: ['citas_view'] },
  { texto: t('Solicitar contraseña'), ruta: '/verificacion/telefono', credencial: 'debil', permisos: ['autoregistroUsuario_view'] },
  { texto: t('Automediciones'), ruta: '/monitorizacion', credencial: 'completa', permisos: ['monitorizacion_view'] },
  {
    texto: 'COVID-19',
    boton: 'covid-dropdown',
    lista: 'menu-covid-basico',
    credencial: 'completa',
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
      { texto: t('Certificado Digital COVID UE'), ruta: '/coronavirus/certificados', permisos: ['covidCertificadoVerde_view'] },
      // "Citas" is marked on that page already.
      ...vacuna({ sinMarcar: true }),
      consentimiento,
      { texto: t('Justificante vacuna'), ruta: '/coronavirus/certificado-vacuna', permisos: ['covidVacuna_view'] },
      { texto: t('Resultados pruebas'), ruta: '/coronavirus/pruebas', permisos: ['covidPruebas_view', 'covidElisa_view'] },
      recomendaciones,
    ],
  },
  {
    texto: 'COVID-19',
    boton: 'covid-dropdown',
    lista: 'menu-covid-completo',
    credencial: 'debil',
    permisos: ['covidEnvioAutotest_view', 'coronavirus_view', 'covidCitaVacuna_view'],
    entradas: [...vacuna(), consentimiento, recomendaciones, autotest],
  },
  {
    texto: t('Comunicación'),
    boton: 'comunicacion-dropdown',
    lista: 'menu-comunicacion',
    credencial: 'completa',
    permisos: ['documentacion_view', 'incapacidadesTemporales_view', 'volantes_view', 'instrucciones_view'],
    entradas: [
      { texto: t('Envío de documentos e imágenes'), ruta: '/comunicacion/documentacion', permisos: ['documentacion_view'] },
      { texto: t('Incapacidades temporales'), ruta: '/comunicacion/incapacidades', permisos: ['incapacidadesTemporales_view'] },
      { texto: t('Peticiones/Volantes'), ruta: '/comunicacion/volantes', permisos: ['volantes_view'] },
      { texto: t('Instrucciones y recomendaciones'), ruta: '/comunicacion/instrucciones', permisos: ['instrucciones_view'] },
    ],
  },
  {
    texto: t('Servicios on-line'),
    boton: 'servicios-dropdown',
    lista: 'menu-servicios-online',
    entradas: [
      { texto: t('Ayudas al pago de medicamentos'), ruta: '/copago', credencial: 'completa', permisos: ['copago_view'] },
      { texto: t('Registro Voluntades anticipadas'), pagina: 'voluntades', icono: 'icon-export' },
      { texto: t('Citación para donantes de sangre'), pagina: 'donantes', icono: 'icon-export' },
    ],
  },
];

/** What the user menu depends on, beyond permissions. */
export interface EstadoUsuario {
  representaAOtros: boolean;
  actuaPorOtro: boolean;
  esRepresentado: boolean;
  limitarRepresentado: boolean;
  sinPassword: boolean;
  /** The footer, which leads to the same page, is not there. */
  sinPie: boolean;
  updateApp: boolean;
}

export const salir: Entrada = { texto: t('Salir'), accion: 'salir' };

export function menuUsuario(estado: EstadoUsuario): readonly Entrada[] {
  const { representaAOtros, actuaPorOtro, esRepresentado, limitarRepresentado, sinPassword, sinPie, updateApp } = estado;
  const si = (condicion: boolean, ...entradas: Entrada[]) => (condicion ? entradas : []);
  const representacion = { permisos: ['representacion_view'], resaltada: true };
  const propias = [
    ...si(representaAOtros, { ...representacion, texto: t('Usuarios representados'), ruta: '/usuario/representacion', icono: 'icon-users' }),
    // The page switches straight back.
    ...si(actuaPorOtro, { ...representacion, texto: t('Volver a tu usuario'), ruta: '/usuario/representacion', icono: 'icon-user' }),
    ...si(!esRepresentado, {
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
  return [...propias.map((entrada): Entrada => ({ ...entrada, credencial: 'completa' })), salir];
}
