import { translationMarker as t } from '@core/texts/translation-marker';
import type { Condicion, Entrada } from '@shell/menu/entrada';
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
} from '@shell/menu/entradas-comunes';

/** The pictures are in images/inicio. */
export const imagen = (nombre: string) => `./images/inicio/inicio_${nombre}.svg`;

export const embarazo: Entrada = { texto: t('Datos básicos de embarazo'), ruta: '/datos-embarazo', permisos: ['embarazo_view'] };
export const tratamientos: Entrada = { texto: t('Tratamientos'), ruta: '/hoja-medicacion', permisos: ['tratamientos_view'] };
export const citas: Entrada = { texto: t('Citas'), ruta: '/citas' };
export const vacunacion = vacuna(t('Campaña de vacunación'));

/** A card on the web: what a part of the app is for, and its links. */
export interface Bloque extends Condicion {
  titulo: string;
  texto?: string;
  imagen: string;
  /** The side of the picture that stays visible in a narrow frame. */
  corte: 'left' | 'right';
  entradas: readonly (Entrada & { descripcion?: string })[];
}

const pruebas: Entrada = { ...resultadosPruebas, texto: t('Consultar resultados pruebas') };
const covid = [autotest, certificadoCovid, pruebas, justificanteVacuna, recomendaciones];

export const bloques: readonly Bloque[] = [
  {
    titulo: t('Información clínica'),
    texto: t('Podrás obtener informes clínicos, tu hoja de medicación, control de coagulación, cartilla de vacunación...'),
    imagen: imagen('informacion_clinica'),
    corte: 'left',
    permisos: deTodas([informes, tratamientos, coagulacion, cartilla, listasEspera, donaciones]),
    entradas: [cartilla, coagulacion, embarazo, informes, tratamientos, voluntades, donaciones, listasEspera],
  },
  {
    titulo: t('Citas'),
    texto: t('Recoge todas las citas que tienes programadas tanto en Atención Primaria como en Atención Especializada.'),
    imagen: imagen('citas'),
    corte: 'left',
    permisos: ['citas_view', 'covidCitaVacuna_view'],
    entradas: [{ texto: t('Cita previa'), ruta: '/citas/solicitud-cita' }, ...vacunacion, consentimiento, citas],
  },
  {
    titulo: 'COVID-19',
    texto: t('Consulta información relacionada con el COVID-19'),
    imagen: imagen('coronavirus'),
    corte: 'left',
    permisos: deTodas(covid),
    entradas: covid,
  },
  {
    titulo: t('Servicios on-line'),
    imagen: imagen('otros_tramites'),
    corte: 'left',
    entradas: [
      copago,
      {
        texto: t('Registro de Voluntades Anticipadas'),
        pagina: 'voluntades',
        icono: 'icon-export',
        descripcion: t('Desde aquí puedes realizar el registro o modificación de tus Voluntades Anticipadas.'),
      },
      { ...donantes, descripcion: t('Desde aquí puedes concertar cita para donar sangre.') },
    ],
  },
  {
    titulo: t('Automediciones'),
    texto: t(
      'Es un programa de telemonitorización del Servicio Orvanio de Salud-Kerlatza para mejorar la atención de pacientes con enfermedades crónicas.',
    ),
    imagen: imagen('monitorizacion'),
    corte: 'right',
    permisos: ['monitorizacion_view'],
    entradas: [
      { texto: t('Consulta tus mediciones'), ruta: '/monitorizacion' },
      { texto: t('Introduce mediciones de hoy'), ruta: '/monitorizacion/toma-nueva', permisos: ['monitorizacion_edit'] },
    ],
  },
  {
    titulo: t('Comunicación profesional - paciente'),
    texto: t('Comunícate con tu médico/a para enviar y/o recibir información relacionada con tu historial clínico y tus patologías.'),
    imagen: imagen('comunicacion'),
    corte: 'right',
    permisos: deTodas(comunicacion),
    entradas: comunicacion,
  },
];
