import { toBuffer } from 'qrcode';
import { TipoAccionContacto, TipoCertificadoCovid, type EnvioContacto, type InfoEnvioAutotest } from '@core/api/coronavirus/coronavirus.records';
import { abierta, Documento, exigir, Refusal, type Call, type Service } from '../world/call';
import { servicioPCR } from '../citacion/catalogo';
import { certificado, contacto, expediente, type Certificado } from '../covid/expediente';
import { nombresPruebas, secciones } from '../covid/secciones';
import { informe } from '../documentos/informe';
import { dia } from '../world/tiempo';

const AUTOTESTS_AL_DIA = 2;

const nombresCertificados: Record<number, string> = {
  [TipoCertificadoCovid.vacunacion]: 'vacunación',
  [TipoCertificadoCovid.pruebasDiagnosticas]: 'pruebas diagnósticas',
  [TipoCertificadoCovid.recuperacion]: 'recuperación',
};

const imprimir = (call: Call, { tipoCertificado, identificadorEuropeo }: Certificado) =>
  informe(call, `Certificado COVID digital de ${nombresCertificados[tipoCertificado]}`, [identificadorEuropeo]);

function buscar({ paciente, query }: Call): Certificado {
  const encontrado = expediente(paciente).certificados.find(({ idCertificado }) => idCertificado === query.get('idCertificado'));
  if (!encontrado) throw new Refusal(404, 'Certificado desconocido');
  return encontrado;
}

function generar(call: Call) {
  const tipo = Number(call.query.get('tipoCertificado'));
  if (!nombresCertificados[tipo]) throw new Refusal(400, 'Tipo de certificado desconocido');
  const nuevo = certificado(tipo);
  expediente(call.paciente).certificados.push(nuevo);
  return imprimir(call, nuevo);
}

const enviadosHoy = ({ paciente }: Call) => expediente(paciente).autotests.filter(({ fechaEnvio }) => fechaEnvio >= dia(0)).length;

export const covid19Service: Service = {
  getCasoCoronavirus: ({ paciente }) => expediente(paciente).caso,

  getAmbitosContactoCoronavirus: () => [
    { id: '1', nombre_es: 'Domicilio', nombre_eu: 'Etxea' },
    { id: '2', nombre_es: 'Trabajo', nombre_eu: 'Lana' },
    { id: '3', nombre_es: 'Centro educativo', nombre_eu: 'Ikastetxea' },
    { id: '4', nombre_es: 'Ocio', nombre_eu: 'Aisialdia' },
  ],

  setContactoCoronavirus: ({ body, paciente }) => {
    exigir(body, 'envioContacto');
    exigir(body.envioContacto, 'idCaso', 'contacto', 'tipoCambio');
    const { idCaso, contacto: datos, tipoCambio } = body.envioContacto as EnvioContacto;
    const { caso } = expediente(paciente);
    if (idCaso !== caso.idCaso || !caso.vigencia) throw new Refusal(409, '', { detail: 'El estudio de contactos está cerrado.' });
    if (tipoCambio === TipoAccionContacto.nuevo) {
      caso.contactos.push(contacto(`N${Date.now()}-${caso.contactos.length}`, datos));
      return null;
    }
    const i = caso.contactos.findIndex(({ idContacto, editable }) => idContacto === datos.idContacto && editable);
    if (i < 0) throw new Refusal(409, '', { detail: 'El Servicio de Salud ya ha revisado este contacto.' });
    caso.contactos.splice(i, 1, ...(tipoCambio === TipoAccionContacto.modificacion ? [{ ...caso.contactos[i], ...datos }] : []));
    return null;
  },

  getEventosCoronavirus: ({ paciente }) => expediente(paciente).eventos,

  setAsistenciaEventosCoronavirus: ({ body, paciente }) => {
    exigir(body, 'idEvento', 'asistencia');
    const evento = expediente(paciente).eventos.find(({ id }) => id === body.idEvento);
    if (!evento) throw new Refusal(404, 'Evento desconocido');
    evento.asistencia = body.asistencia;
    if (!evento.citaPCR) return null;
    return body.asistencia ? servicioPCR : { telefono: servicioPCR.telefono };
  },

  getSeccionesResultadosCovid: () => secciones,

  getResultadoPruebaPorTipo: ({ paciente, query }) =>
    expediente(paciente).resultados[Number(query.get('tipo'))] ?? { fecha: null, resultado: null, historico: [] },

  getInformePruebaPorTipo: (call) => {
    const nombre = nombresPruebas[Number(call.query.get('tipo'))];
    if (!nombre) throw new Refusal(404, 'Prueba desconocida');
    return call.query.get('idioma') === 'eu'
      ? informe(call, `Emaitzen txostena: ${nombre.eu}`, ['Txosten honek zure azken emaitza jasotzen du.'])
      : informe(call, `Informe de resultados: ${nombre.es}`, ['Este informe recoge tu último resultado.']);
  },

  getReferenciasInformesElisa: ({ paciente }) => expediente(paciente).informesElisa,
  getInformeElisa: (call) => informe(call, `Resultados ELISA ${call.query.get('idAnalitica')}`, ['Anticuerpos IgG: positivo.']),

  getReferenciaCertificadoVacunaCovid: ({ paciente }) => {
    const { certificados } = expediente(paciente);
    return { titulo: 'Justificante de vacunación COVID-19', fecha: dia(-420), presenciaCertificado: certificados.length > 0 };
  },
  getCertificadoVacuna: (call) => informe(call, 'Justificante de vacunación COVID-19', ['Pauta completa: dos dosis.']),

  getReferenciasCertificadosVerdes: ({ paciente }) => expediente(paciente).certificados,
  getCertificadoVerde: (call) => imprimir(call, buscar(call)),
  getCertificadoVerdeQR: async (call) => new Documento(await toBuffer(buscar(call).identificadorEuropeo, { width: 320 }), 'image/png'),
  getGenerarCertificadoVerde: generar,
  getGenerarCertificadoVerdeQR: generar,

  getInfoCertificados: () => ({
    botones: [
      {
        tipoCertificado: TipoCertificadoCovid.vacunacion,
        textoBotonGenerarEs: 'Generar certificado de vacunación',
        textoBotonGenerarEu: 'Sortu txertaketa-ziurtagiria',
      },
      {
        tipoCertificado: TipoCertificadoCovid.recuperacion,
        textoBotonGenerarEs: 'Generar certificado de recuperación',
        textoBotonGenerarEu: 'Sortu sendatze-ziurtagiria',
      },
    ],
    errores: [
      {
        textoErrorEs: 'No puedes generar un certificado de pruebas diagnósticas: no tienes ninguna prueba de los últimos tres días.',
        textoErrorEu: 'Ezin duzu proba diagnostikoen ziurtagiririk sortu: ez duzu azken hiru egunetako probarik.',
      },
    ],
  }),

  getInfoEnvioAutotest: (call): InfoEnvioAutotest => ({
    puedeMandarAutotest: enviadosHoy(call) < AUTOTESTS_AL_DIA,
    pedirFechaRealizacion: true,
    limiteDias: 3,
    urlInformacionEs: 'https://salud.orvania.example/es/autotest',
    urlInformacionEu: 'https://salud.orvania.example/eu/autotest',
    historico: expediente(call.paciente).autotests,
  }),

  setEnvioAutotest: (call) => {
    exigir(call.body, 'envioAutotest');
    exigir(call.body.envioAutotest, 'fechaRealizacion');
    if (enviadosHoy(call) >= AUTOTESTS_AL_DIA) throw new Refusal(409, '', { detail: 'Ya has comunicado dos autotest hoy.' });
    expediente(call.paciente).autotests.push({ fechaEnvio: Date.now(), fechaTest: call.body.envioAutotest.fechaRealizacion });
    return null;
  },

  setContacto: abierta(({ body }) => exigir(body, 'contacto')),
  setContactoEstrechoCovidRadar: abierta(({ body }) => exigir(body, 'contacto')),
  setTelefono: abierta(({ body }) => {
    exigir(body, 'datos');
    return { Resultado: 1, TiempoCaducidadRestante: 600, TelefonoCifrado: '******' + String(body.datos.telefono).slice(-3) };
  }),
  setCodigo: abierta(({ body }) => {
    exigir(body, 'datos');
    return { Resultado: Number(/^\d{6}$/.test(body.datos.codigo)), TiempoCaducidadRestante: null, TelefonoCifrado: '' };
  }),
  getConfiguracion: abierta(() => ({})),
};
