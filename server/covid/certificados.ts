/*
 * Lists, issues and prints a patient's COVID certificates, as a report or as a QR image. The table
 * TIPOS holds the rules for each kind, and its merece decides from the vaccination and test
 * records whether a patient may have one. The list in certificados is the shared state: buscar
 * looks up an existing entry, while generar checks the right to a new one and appends it. Either
 * way the resulting certificate goes on to imprimir or codigoQR, so stored and new ones come out
 * alike.
 */
import { toBuffer } from 'qrcode';
import { ResultadoPrueba, TipoCertificadoCovid, type CertificadoVerde, type InfoCertificados } from '@core/api/coronavirus/coronavirus.records';
import { informe } from '../documentos/informe';
import { escrito } from '../paciente/muestra';
import { Documento, estado, Refusal, type Call, type Service } from '../world/call';
import type { Paciente } from '../world/personas';
import { dia } from '../world/tiempo';
import { ANTIGENOS, constan, PCR, pruebasDe } from './pruebas';

/**
 * The records of this service are plain data, so the method of CertificadoVerde is left out.
 */
type Certificado = Omit<CertificadoVerde, 'getNombreTipoCertificado'>;

const { vacunacion, pruebasDiagnosticas, recuperacion } = TipoCertificadoCovid;

/**
 * The word in the list is never read; what counts is whether constan leaves anything in it.
 */
const vacunado = (paciente: Paciente) => constan(paciente, ['dosis']).length > 0;
/**
 * Builds a test for TIPOS: is there a PCR or antigen result of this kind between the two days?
 * Antibody results do not count. Adding 1 to hasta takes in the whole last day. For recovery, -180
 * to -11 accepts the usual positive PCR of 75 days ago, but neither the one of 190 days ago nor
 * the antigen test of 4 days ago.
 */
const dio = (buscado: ResultadoPrueba, desde: number, hasta: number) => (paciente: Paciente) =>
  [PCR, ANTIGENOS]
    .flatMap((tipo) => pruebasDe(paciente, tipo))
    .some(({ fecha, resultado }) => resultado === buscado && fecha >= dia(desde) && fecha < dia(hasta + 1));

/** For each kind of certificate: what it certifies, for how many days, who may have it, and what the others read. */
const TIPOS = new Map([
  [
    vacunacion,
    {
      nombre: 'vacunación',
      dias: 365,
      merece: vacunado,
      boton: ['Acredita las dosis de la vacuna que has recibido.', 'Jaso dituzun txerto-dosiak egiaztatzen ditu.'],
      error: ['No consta que hayas recibido ninguna dosis de la vacuna.', 'Ez da ageri txerto-dosirik jaso duzunik.'],
    },
  ],
  [
    pruebasDiagnosticas,
    {
      nombre: 'pruebas diagnósticas',
      dias: 3,
      merece: dio(ResultadoPrueba.Negativo, -3, 0),
      boton: ['Acredita una prueba negativa de los últimos tres días.', 'Azken hiru egunetako proba negatibo bat egiaztatzen du.'],
      error: ['No tienes ninguna prueba negativa de los últimos tres días.', 'Ez duzu azken hiru egunetako proba negatiborik.'],
    },
  ],
  [
    recuperacion,
    {
      nombre: 'recuperación',
      dias: 180,
      merece: dio(ResultadoPrueba.Positivo, -180, -11),
      boton: ['Acredita que has pasado la COVID-19 en los últimos seis meses.', 'Azken sei hilabeteetan COVID-19a pasatu duzula egiaztatzen du.'],
      error: ['No tienes ninguna prueba positiva de hace entre 11 y 180 días.', 'Ez duzu duela 11 eta 180 egun bitarteko proba positiborik.'],
    },
  ],
]);

/**
 * With dias 0 the certificate is issued at this moment; a negative dias places it in the past,
 * issued at dia(dias, 9). Validity adds the days of its kind: a vaccination from -120 lasts until
 * dia(245), while a test certificate from -6 ended at dia(-3).
 */
const certificado = (paciente: Paciente, numero: number, tipoCertificado: TipoCertificadoCovid, dias = 0): Certificado => ({
  idCertificado: `CV-${paciente.datos.kelnu}-${numero}`,
  identificadorEuropeo: `URN:UVCI:01:ES:ORVANIA${paciente.datos.kelnu}-${numero}`,
  tipoCertificado,
  fechaEmision: dias ? dia(dias, 9) : Date.now(),
  fechaValidezDesde: dia(dias),
  fechaValidezHasta: dia(dias + TIPOS.get(tipoCertificado)!.dias),
});

/**
 * The starting certificates are numbered by hand from 1, and generar carries on from the length of
 * the list, so entries should not be removed from it.
 */
export const certificados = estado((paciente) =>
  constan(paciente, [
    certificado(paciente, 1, vacunacion, -120),
    certificado(paciente, 2, pruebasDiagnosticas, -6),
    certificado(paciente, 3, recuperacion, -6),
  ]),
);

const imprimir = (call: Call, { tipoCertificado, identificadorEuropeo }: Certificado) =>
  informe(call, `Certificado COVID digital de ${TIPOS.get(tipoCertificado)!.nombre}`, [identificadorEuropeo]);

/**
 * The image holds only the identifier, not the dates or the kind of certificate.
 */
const codigoQR = async ({ identificadorEuropeo }: Certificado) => new Documento(await toBuffer(identificadorEuropeo, { width: 320 }), 'image/png');

/**
 * Searches this patient's list alone, so the id of another person's certificate gives 404, as does
 * a missing one.
 */
function buscar({ paciente, query }: Call): Certificado {
  const encontrado = certificados(paciente).find(({ idCertificado }) => idCertificado === query.get('idCertificado'));
  if (!encontrado) throw new Refusal(404, 'Certificado desconocido');
  return encontrado;
}

function generar({ paciente, query }: Call): Certificado {
  // Map keys are compared without conversion, so the text of the query has to become a number
  // first. Text that is no number turns into NaN and finds no kind.
  const tipoCertificado = Number(query.get('tipoCertificado'));
  const tipo = TIPOS.get(tipoCertificado);
  if (!tipo) throw new Refusal(400, 'Tipo de certificado desconocido');
  // The patient reads the Spanish text here; getInfoCertificados hands out both languages.
  if (!tipo.merece(paciente)) throw new Refusal(409, '', { detail: tipo.error[0] });
  const nuevo = certificado(paciente, certificados(paciente).length + 1, tipoCertificado);
  // Each successful call adds an entry, whether a report or a QR was asked for, and
  // getReferenciasCertificadosVerdes lists it from then on.
  certificados(paciente).push(nuevo);
  return nuevo;
}

export const operacionesCertificados: Service = {
  getReferenciaCertificadoVacunaCovid: ({ paciente }) =>
    vacunado(paciente)
      ? { titulo: escrito(paciente, 'Justificante vacunación COVID-19'), fecha: dia(-420), presenciaCertificado: true }
      : { titulo: null, fecha: null, presenciaCertificado: false },

  getCertificadoVacuna: (call) => {
    // Same condition as in getReferenciaCertificadoVacunaCovid, so the document can be fetched
    // just when presenciaCertificado is true.
    if (!vacunado(call.paciente)) throw new Refusal(404, 'Sin vacunas');
    return informe(call, 'Justificante de vacunación COVID-19', ['Pauta completa: dos dosis.']);
  },

  getReferenciasCertificadosVerdes: ({ paciente }) => certificados(paciente),
  getCertificadoVerde: (call) => imprimir(call, buscar(call)),
  getCertificadoVerdeQR: (call) => codigoQR(buscar(call)),
  getGenerarCertificadoVerde: (call) => imprimir(call, generar(call)),
  getGenerarCertificadoVerdeQR: (call) => codigoQR(generar(call)),

  // Offers a button for every kind, whether or not the patient may have it; generar decides that
  // later. Both lists follow the order of TIPOS, which matters because the errors do not name
  // their kind.
  getInfoCertificados: ({ paciente }): InfoCertificados => ({
    botones: [...TIPOS].map(([tipoCertificado, { boton }]) => ({
      tipoCertificado,
      textoBotonGenerarEs: escrito(paciente, boton[0]),
      textoBotonGenerarEu: escrito(paciente, boton[1]),
    })),
    errores: [...TIPOS.values()].map(({ error: [textoErrorEs, textoErrorEu] }) => ({ textoErrorEs, textoErrorEu })),
  }),
};
