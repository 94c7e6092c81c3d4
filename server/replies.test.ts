/**
 * Every operation that answers JSON is called as every test person, and each reply is held against the schema that the
 * app checks it with. Whoever adds an operation adds a line, below its service:
 *
 *     ['getConsultorios', consultorios, { query: { idServicio: '1' } }],
 *
 * A reply without a schema of its own is checked for its type: `integer`, `text`. What an operation refuses somebody is
 * no reply; somebody must get one.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { citasHCI, citasVantea, infoCitaPrevia, infoSoporteCitacion, listaCitasPaginada } from '../src/core/api/citas/citas.records';
import {
  consultorios,
  datosServiciosCitacion,
  diasDisponibles,
  huecos,
  requisitos,
  tipoServicio,
} from '../src/core/api/citas/citas-solicitud.records';
import { ambitosContactoCoronavirus, casoCoronavirus, eventosCoronavirus, informesElisa } from '../src/core/api/coronavirus.records';
import { calles, centrosAP, localidades } from '../src/core/api/general.records';
import { dgpsInfoObj, dgpsObj, toma, tomasObj } from '../src/core/api/mediciones/tomas.records';
import { datosCopagoPaciente, datosSolicitudesCopago } from '../src/core/api/documentos/copago.records';
import { enlaces } from '../src/core/api/documentos/enlaces.records';
import { instrucciones } from '../src/core/api/documentos/instrucciones.records';
import { incapacidadesTemporales } from '../src/core/api/documentos/it.records';
import { misImagenes, tiposImagenes } from '../src/core/api/documentos/propuestas-imagen.records';
import { peticionesVolantes } from '../src/core/api/documentos/volantes.records';
import { notificacionesObj } from '../src/core/api/notificaciones/notificaciones.records';
import {
  centrosSanitarios,
  datosDemograficosPaciente,
  datosTISPaciente,
  otrasAppsInfo,
  tiposCentrosSanitarios,
  tiposRepresentacion,
} from '../src/core/api/paciente.datos.records';
import { datosPersonales } from '../src/core/api/paciente.records';
import { datosProfesional, estadoFinVideoconsulta, infoVideoconsulta } from '../src/core/api/videoconsulta.records';
import { AppConstants } from '../src/core/config/app-constants';
import { integer, text, validate, type Schema } from '../src/core/http/schema';
import { infoAnticoagulacion } from '../src/core/api/salud/anticoagulacion.records';
import { informesDonacion } from '../src/core/api/salud/donacion.records';
import { informesEmb } from '../src/core/api/salud/embarazo.records';
import {
  analiticasPRAVU,
  infoMisInformes,
  informes,
  informesAP,
  misInformes,
  solicitudesPruebasVantea,
} from '../src/core/api/salud/informes.records';
import { infoListasEspera, listasEspera } from '../src/core/api/salud/listas-espera.records';
import { historialPrescripcionAmbulatoria, historico, prescripcionesAmbulatoria, tratamientos } from '../src/core/api/salud/tratamientos.records';
import { vacunas } from '../src/core/api/salud/vacunas.records';
import { voluntades } from '../src/core/api/salud/voluntades.records';
import { Refusal, type Paciente } from './call';
import { llamar, type Peticion } from './llamar';
import { tokenLlamada } from './services/videoconsultas';
import { dia } from './tiempo';
import { Velmora } from './velmora';

/**
 * One operation with the schema for its reply and what to send. The request is a function where it
 * depends on who calls, as with a token made for that person; otherwise the same object serves all
 * of them. `Schema<any>` lets lines with different reply types stand in one list.
 */
type Line = [operation: string, schema: Schema<any>, request?: Peticion | ((paciente: Paciente) => Peticion)];

/**
 * Taken from the app's own constants, so the lines below follow when the first of these services
 * changes there.
 */
const MEDICO = AppConstants.citas.servicios24h[0];
/**
 * Written out here, unlike `MEDICO`, and sent to the two `MultiAgenda` operations.
 */
const GRIPE = '20000000-2000-2000-2000-200000000000';

/**
 * The key and the operation's name, joined by a slash, make both the path that is called and the
 * title of the test, so a misspelt key calls another path. Query values are text, which is why the
 * results of `dia` stand in template strings. Fixed requests are built once, when the module
 * loads, and are then shared by all the test people; a function is called anew for each person.
 * Lines do not build on one another, because each runs against its own `Velmora`: the cancelled
 * appointment or the saved measurement of one line is no preparation for the next.
 */
const operations: Record<string, Line[]> = {
  'AnaliticasHEMVAService.svc': [['getListadoDonaciones', informesDonacion]],
  'BuzonAvisosService.svc': [
    ['getNotificacionesPacienteHoy', notificacionesObj],
    ['getNotificacionesPaciente', notificacionesObj, { query: { tipo: 'todas', start: '0', number: '8' } }],
    ['getNumeroNotificacionesPaciente', integer, { query: { tipo: 'todas', noleidas: '1' } }],
  ],
  'CentrosSanitariosService.svc': [
    ['getCentrosSanitariosPaciente', centrosSanitarios],
    ['getTiposCentrosSanitarios', tiposCentrosSanitarios],
  ],
  'CitacionService.svc': [
    ['getCitasVanteaPaciente', citasVantea],
    ['getCitasHCIPaciente', citasHCI],
    ['getNumeroCitasPaciente', integer],
    ['getCitasVanteaPacienteAnteriores', citasVantea],
    ['getCitasVanteaPacienteAnterioresPolling', listaCitasPaginada],
    ['getCitasHCIPacienteAnteriores', citasHCI],
    ['getInformacionBasicaCitacion', infoCitaPrevia],
    ['getInfoSoporteCitacion', infoSoporteCitacion],
    ['setCancelarCitaVanteaPaciente', integer, { body: { codigoCentro: '1', identificador: 'unknown' } }],
    ['getUrlLocalizacionCentro', text, { query: { codCentro: '3001', tipoCita: 'vantea', language: 'eu' } }],
    ['getInformacionServiciosCitacionUsuario', datosServiciosCitacion],
    ['getConsultorios', consultorios, { query: { idServicio: MEDICO } }],
    ['getConsultoriosMultiAgenda', consultorios, { query: { idServicio: GRIPE } }],
    ['getRequisitosServiciov42x', requisitos, { query: { idServicio: MEDICO } }],
    ['getHuecosPrimerDiaLibre', huecos, { query: { idServicio: MEDICO, actoCentro: '' } }],
    ['getHuecosPrimerDiaLibreMultiAgenda', huecos, { query: { idServicio: GRIPE, codigoActo: 'GRI' } }],
    ['getHuecosLibres', huecos, { query: { idServicio: MEDICO, actoCentro: 'MED', fecha: `${dia(1)}` } }],
    ['getDiasLibresMesEspecificado', diasDisponibles, { query: { idServicio: MEDICO, actoCentro: 'MED', mes: '1', ano: '2030' } }],
    ['getUltimoDiaAgenda', integer, { query: { idServicio: MEDICO, actoCentro: 'MED' } }],
    [
      'getHuecosLibresVacunaCovid',
      huecos,
      { query: { codigoAgenda: 'A', fecha: `${dia(1)}`, horaInicio: `${dia(1, 9)}`, horaFin: `${dia(1, 11)}` } },
    ],
  ],
  'ConfiguracionUsuarioService.svc': [['getObtenerDatosTelemonitorizacionPaciente', dgpsInfoObj]],
  'Covid19Service.svc': [
    ['getCasoCoronavirus', casoCoronavirus],
    ['getAmbitosContactoCoronavirus', ambitosContactoCoronavirus],
    ['getEventosCoronavirus', eventosCoronavirus],
    ['setAsistenciaEventosCoronavirus', tipoServicio, { body: { idEvento: 'E1', asistencia: true } }],
    ['getReferenciasInformesElisa', informesElisa],
  ],
  'DatosGeograficosService.svc': [
    ['getCalles', calles, { query: { idioma: 'eu' } }],
    ['getLocalidades', localidades],
    ['getCentrosAP', centrosAP],
  ],
  'GestionTomasService.svc': [
    ['getListTomasPaciente', tomasObj, { query: { start: '0', number: '8' } }],
    ['getNumeroListTomasPaciente', integer],
    ['getTomaPaciente', toma],
    ['getDgpsPendientesPaciente', dgpsObj],
    ['setTomaPacienteHoy', toma, { body: { toma: { dgps: [{ codigo: 'GCAPB', value: '300' }] } } }],
    ['setTomaPacientePasada', toma, { body: { toma: { created: 0, dgps: [{ codigo: 'PESO', value: 64.5 }] } } }],
    ['modificarDgpsPaciente', dgpsObj, { body: { dgps: [] } }],
    ['anularDgpsPaciente', dgpsObj, { body: { dgps: [] } }],
  ],
  'CopagoService.svc': [
    ['getSolicitudes', datosSolicitudesCopago],
    ['getDatosCopago', datosCopagoPaciente],
  ],
  'DatosDemograficosService.svc': [
    ['getDatosDemograficosPaciente', datosDemograficosPaciente],
    ['getDatosTISPaciente', datosTISPaciente],
  ],
  'DocumentosEnlacesService.svc': [['getDocumentosEnlaces', instrucciones]],
  'EmbarazoService.svc': [['getInformesEmbarazo', informesEmb]],
  'EnlacesInteresService.svc': [['getEnlacesInteres', enlaces]],
  'HojaTratamientoService.svc': [
    ['getHojaTratamientoPaciente', tratamientos],
    ['getHistoricoMedicacion', historico],
    ['getPrescripcionesHospitalarias', prescripcionesAmbulatoria],
    ['getHistoricoPrescripcionAmbulatoria', historialPrescripcionAmbulatoria],
  ],
  'IncapacidadTemporalService.svc': [['getIncapcidadesTemporales', incapacidadesTemporales]],
  'InformesService.svc': [
    ['getReferenciasHCDSNSPaciente', informes],
    ['getSolicitudesPruebasVanteaPaciente', solicitudesPruebasVantea],
    ['getAnaliticasPRAVUPaciente', analiticasPRAVU],
    ['getAnaliticasPRAVUPacienteHistorico', analiticasPRAVU],
    ['getMisInformes', misInformes],
    ['getInfoMisInformes', infoMisInformes],
    ['getReferenciaAnticoagulacionPaciente', infoAnticoagulacion],
  ],
  'InformesWebService.svc': [['getListadoInformesWebPublicados', informesAP]],
  'ListasEsperaService.svc': [
    ['getAllListasEspera', listasEspera],
    ['getInfoListasEspera', infoListasEspera],
  ],
  'LoginService.svc': [
    ['getOtrasAppsInfo', otrasAppsInfo],
    [
      'getObtenerDatosBasicosPacienteZELKA',
      datosPersonales,
      { body: { guid: '', tipoAcceso: null, version: null, deviceId: null, codeFlowData: null } },
    ],
  ],
  'VideoconsultasService.svc': [
    ['getInfoVideoconsultaSala', infoVideoconsulta, { body: { idCitaOrigen: 'VC-1', idProductoOrigen: '1', fechaInicio: '1' } }],
    ['getInfoVideoconsultaLlamada', infoVideoconsulta, (paciente) => ({ query: { jwt: tokenLlamada(paciente) } })],
    ['getInfoVideoconsultaAviso', infoVideoconsulta, { query: { guidPaciente: 'P1' } }],
    ['getInfoVideoconsultaTest', infoVideoconsulta],
    ['infoProfesional', datosProfesional, { body: { idCitaOrigen: 'VC-1', idProductoOrigen: '1' } }],
    ['getEstadoFinVideoconsulta', estadoFinVideoconsulta, { body: { datosAcceso: {}, tipoAcceso: 1 } }],
    ['refreshJwtEfectollamada', text, (paciente) => ({ query: { jwtEfectoLlamada: tokenLlamada(paciente) } })],
  ],
  'PropuestaImagenesService.svc': [
    ['getTiposImagenes', tiposImagenes],
    ['getTodasMisImagenes', misImagenes],
  ],
  'RepresentacionService.svc': [
    ['getDatosBasicosPacienteRepresentado', datosPersonales, { body: { kelnuRepresentado: '10000007' } }],
    ['getDatosBasicosPacienteRepresentante', datosPersonales],
    ['tiposRepresentacion', tiposRepresentacion],
  ],
  'VacunasService.svc': [['getVacunasPaciente', vacunas]],
  'VolantesService.svc': [['getPeticionesVolantes', peticionesVolantes]],
  'VoluntadesService.svc': [['getDatosVoluntades', voluntades]],
};

// Registers one test for each line while the module loads, so a fault in one operation leaves the
// others to run and report. The three lines of `BuzonAvisosService.svc`, for example, become three
// tests with their own titles.
for (const [service, lines] of Object.entries(operations)) {
  // A line with two entries has no request, and the default sends an empty one.
  for (const [operation, schema, request = {}] of lines) {
    test(`${service}/${operation} answers as the app expects`, async () => {
      // Made inside the test, so that no test depends on the order of the lines. Within one test
      // the object is shared: what an operation changes in it for one person is still there when
      // the next one calls.
      const velmora = new Velmora();
      // Collected over all the people and compared at the end, so that one run shows everybody's
      // faults instead of stopping at the first.
      const faults: string[] = [];
      let replies = 0;
      // The calls run one after another, as each is awaited before the next begins. This keeps the
      // order of changes to the shared `velmora` the same in every run.
      for (const paciente of velmora.pacientes) {
        try {
          // A function request is evaluated inside the `try`, so an error while making its token
          // is treated just like an error from the call itself.
          const reply = await llamar(velmora, paciente, `${service}/${operation}`, typeof request === 'function' ? request(paciente) : request);
          // Each fault gets the person's id in front, because the same operation may answer one
          // person well and another badly. A reply that fits adds nothing.
          faults.push(...validate(schema, reply).map((fault) => `${paciente.id}: ${fault}`));
          // Counts a reply even when it has faults, since the two assertions below ask different
          // questions: whether the replies fit, and whether there were any. A refusal jumps to the
          // `catch` and never gets here.
          replies++;
        } catch (error) {
          // A refusal is passed over because some people may not use an operation: with status 403
          // the loop goes on to the next person and `replies` stays as it was. Status 400 means a
          // bad request, which points to the line in the table and not to the person, so it ends
          // the test at once. Errors of other kinds are thrown on as well; otherwise a crash in
          // the simulated server would look like a refusal. Faults collected before such an error
          // are not shown.
          if (!(error instanceof Refusal) || error.status === 400) throw error;
        }
      }
      // Comparing with an empty list, instead of checking the length, makes the failure message
      // print the faults themselves.
      assert.deepEqual(faults, []);
      // Without this, an operation that refuses everybody would pass: no reply means no faults,
      // and the comparison above succeeds. With three people, three refusals leave `replies` at 0
      // and fail here, while two refusals and one reply give 1 and pass.
      assert.ok(replies, 'nobody got a reply');
    });
  }
}
