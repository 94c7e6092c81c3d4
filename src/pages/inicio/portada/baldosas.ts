import { inject } from '@angular/core';
import { translationMarker as t } from '@core/texts/translation-marker';
import { TisService } from '@shared/tis/tis.service';
import type { Entrada } from '@shell/menu/entrada';
import {
  autotest,
  cartilla,
  certificadoCovid,
  coagulacion,
  comunicacion,
  consentimiento,
  donaciones,
  informes,
  justificanteVacuna,
  listasEspera,
  recomendaciones,
  resultadosPruebas,
  voluntades,
} from '@shell/menu/entradas-comunes';
import { citas, embarazo, imagen, tratamientos, vacunacion } from './secciones';

/** A tile on the phone's home page. It leads to a page, runs an action, or opens a sheet with more choices. */
export interface Baldosa extends Entrada {
  imagen: string;
  alt: string;
  hoja?: Hoja;
}

export interface Hoja {
  titulo: string;
  entradas: readonly Entrada[];
}

export const baldosas: readonly Baldosa[] = [
  { ...informes, imagen: imagen('app_informacion_clinica'), alt: t('Sección Informes') },
  { ...citas, permisos: ['citas_view'], imagen: imagen('app_citas'), alt: t('Sección Citas') },
  { ...tratamientos, imagen: imagen('app_hoja_medicacion'), alt: t('Sección Tratamientos') },
  { ...cartilla, imagen: imagen('app_vacunacion'), alt: t('Sección Vacunas') },
  { ...coagulacion, imagen: imagen('app_anticoagulacion'), alt: t('Sección Tratamiento anticoagulante') },
  { ...voluntades, imagen: imagen('app_voluntades'), alt: t('Sección Voluntades anticipadas') },
  { ...listasEspera, imagen: imagen('app_listas_espera'), alt: t('Sección Listas de espera') },
  { ...embarazo, imagen: imagen('app_embarazo'), alt: t('Sección Datos de embarazo') },
  { ...donaciones, imagen: imagen('app_donacion'), alt: t('Sección Analíticas de donación') },
  {
    texto: 'COVID-19',
    imagen: imagen('app_coronavirus'),
    alt: t('Sección Covid-19'),
    hoja: {
      titulo: 'COVID-19',
      entradas: [autotest, certificadoCovid, resultadosPruebas, ...vacunacion, justificanteVacuna, recomendaciones, consentimiento],
    },
  },
  {
    texto: t('Comunicación profesional - paciente'),
    imagen: imagen('app_comunicacion'),
    alt: t('Sección Documentación'),
    hoja: { titulo: t('Comunicación'), entradas: comunicacion },
  },
  {
    texto: t('Automediciones'),
    ruta: '/monitorizacion',
    permisos: ['monitorizacion_view'],
    imagen: imagen('app_monitorizacion'),
    alt: t('Sección Telemonitorización'),
  },
  { texto: t('Enlaces de interés'), ruta: '/links', imagen: imagen('app_otros_tramites'), alt: t('Sección Enlaces de ayuda') },
  {
    texto: t('Tarjeta sanitaria'),
    accion: () => inject(TisService).showTIS(),
    permisos: ['tis_view'],
    imagen: imagen('app_tis'),
    alt: t('Tarjeta sanitaria'),
  },
  {
    texto: t('Mis centros sanitarios'),
    ruta: '/usuario/centros-sanitarios',
    imagen: imagen('app_centros_sanitarios'),
    alt: t('Sección Centros sanitarios'),
  },
];
