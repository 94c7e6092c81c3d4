/*
 * Holds menu entries as plain data, so that one definition serves several places. Nothing is
 * checked here: the conditions take effect when CondicionService filters a list. The function
 * vacuna returns two candidates with the same route and different campaigns, of which the filter
 * keeps at most one, since only one campaign value is current; fields in its second argument
 * replace the defaults, because they are spread last. The function deTodas merges the permissions
 * of a list without duplicates, and entries without permissions add nothing.
 */
import { inject } from '@angular/core';
import { TipoDestacadoCitacion } from '@core/api/paciente/paciente.records';
import { translationMarker as t } from '@core/texts/translation-marker';
import { ConsentimientoMenoresService } from '@shared/documentos/consentimiento-menores.service';
import type { Entrada } from './entrada';

/** Entries that the menus and the home page share, with the same texts. */
export const cartilla: Entrada = { texto: t('Cartilla de vacunación'), ruta: '/cartilla-vacunacion', permisos: ['vacunas_view'] };
export const coagulacion: Entrada = { texto: t('Control de coagulación'), ruta: '/control-coagulacion', permisos: ['anticoagulacion_view'] };
export const informes: Entrada = { texto: t('Informes'), ruta: '/informes', permisos: ['informes_view'] };
export const voluntades: Entrada = { texto: t('Voluntades anticipadas'), ruta: '/voluntades-anticipadas', permisos: ['voluntades_view'] };
export const donaciones: Entrada = { texto: t('Donaciones HEMVA'), ruta: '/donacion', permisos: ['analiticasHEMVA_view'] };
export const listasEspera: Entrada = { texto: t('Listas de espera'), ruta: '/listas-espera', permisos: ['listasEspera_view'] };

export const autotest: Entrada = {
  texto: t('Comunicar positivo en autotest'),
  ruta: '/coronavirus/positivos-autotest',
  permisos: ['covidEnvioAutotest_view'],
};
export const certificadoCovid: Entrada = {
  texto: t('Certificado Digital COVID UE'),
  ruta: '/coronavirus/certificados',
  permisos: ['covidCertificadoVerde_view'],
};
/**
 * The service is looked up when the entry is pressed, not when this module loads, where inject()
 * would throw. EntradaComponent provides the injection context for the call.
 */
const descargarConsentimientoMenores = () => inject(ConsentimientoMenoresService).descargar();
/**
 * With an accion and neither ruta nor pagina, this entry is drawn as a button and is never marked
 * as the current page.
 */
export const consentimiento: Entrada = {
  texto: t('Consentimiento informado menores de 16 años'),
  accion: descargarConsentimientoMenores,
  icono: 'icon-download',
  permisos: ['coronavirus_view'],
};
export const justificanteVacuna: Entrada = {
  texto: t('Justificante vacuna'),
  ruta: '/coronavirus/certificado-vacuna',
  permisos: ['covidVacuna_view'],
};
/**
 * Either permission is enough: a patient with only covidElisa_view sees the entry too.
 */
export const resultadosPruebas: Entrada = {
  texto: t('Resultados pruebas'),
  ruta: '/coronavirus/pruebas',
  permisos: ['covidPruebas_view', 'covidElisa_view'],
};
export const recomendaciones: Entrada = {
  texto: t('Recomendaciones generales'),
  ruta: '/coronavirus/recomendaciones',
  permisos: ['coronavirus_view'],
};

/** The entry for the vaccine booking page. The running campaign gives it its name; without a campaign there is no entry. */
export const vacuna = (otonio: string, mas: Partial<Entrada> = {}): Entrada[] =>
  [
    { texto: otonio, campania: TipoDestacadoCitacion.otonio },
    { texto: t('Cita vacuna COVID-19'), campania: TipoDestacadoCitacion.covid },
  ].map((nombre) => ({ ...nombre, ruta: '/citas/solicitud-cita-vacuna-covid', permisos: ['covidCitaVacuna_view'], ...mas }));

/**
 * The order here is the order on screen, because filtering by conditions keeps it. Each entry has
 * its own permission, so a patient may see just some of them.
 */
export const comunicacion: readonly Entrada[] = [
  { texto: t('Envío de documentos e imágenes'), ruta: '/comunicacion/documentacion', permisos: ['documentacion_view'] },
  { texto: t('Incapacidades temporales'), ruta: '/comunicacion/incapacidades', permisos: ['incapacidadesTemporales_view'] },
  { texto: t('Peticiones/Volantes'), ruta: '/comunicacion/volantes', permisos: ['volantes_view'] },
  { texto: t('Instrucciones y recomendaciones'), ruta: '/comunicacion/instrucciones', permisos: ['instrucciones_view'] },
];

/**
 * Both conditions must hold: a patient who may only book does not see this entry, even with the
 * permission copago_view.
 */
export const copago: Entrada = { texto: t('Ayudas al pago de medicamentos'), ruta: '/copago', soloCitas: false, permisos: ['copago_view'] };
/**
 * Has no conditions, so it passes the filter for everybody. The value of pagina is a key of the
 * page settings, where EntradaComponent looks up the address for the current language.
 */
export const donantes: Entrada = { texto: t('Citación para donantes de sangre'), pagina: 'donantes', icono: 'icon-export' };

/** The permissions of all entries together: a patient who may see one entry also sees the element around them. */
export const deTodas = (entradas: readonly Entrada[]): string[] => [...new Set(entradas.flatMap(({ permisos }) => permisos ?? []))];
