/**
 * The leanest replies that the real server may give: every field that it may leave out is left out, every field that may be
 * null is null, and an id that may be a text or a number is of the kind that the simulated service does not use.
 *
 * They are written by hand from the server's description, and deliberately not typed by the app's records: a typed reply also
 * passes a schema that asks too much. `replies.test.ts` checks each reply against its schema; `e2e/respuestas.spec.ts` shows
 * them on the pages.
 *
 */
import { dia } from '../world/tiempo';

/**
 * Both moments are worked out once, when the module loads, so the replies share two exact values.
 * `antes` fills the dates of things that have happened, such as reports and earlier appointments;
 * `despues` fills appointments to come and free slots.
 */
const [antes, despues] = [dia(-10, 9), dia(10, 9)];

/** `nulos('a b')` is `{ a: null, b: null }`. */
const nulos = (campos: string) => Object.fromEntries(campos.split(' ').map((campo) => [campo, null]));

/**
 * Three operations return this same object, so a test that changed one reply would change the
 * others. Lists hold at least one item on purpose: an empty list would pass whatever its schema
 * asks of an item. `secciones` shows an item with neither field, one with only `codigo` and one
 * with only `acceso`. `representados` shows one person with all fields left out and one with the
 * listed fields null, because a schema may accept one of these and refuse the other.
 */
const persona = {
  ...nulos('nombre apellido1 apellido2 kelnu'),
  cambioPass: 0,
  secciones: [{}, { codigo: 'citas' }, { acceso: 'view' }],
  nuevasVersiones: null,
  nuevasVersionesWeb: [{}],
  nuevasVersionesApp: [{}],
  representados: [{}, nulos('nombre apellido1 apellido2 fechaNacimiento genero tipoRepresentacion numDiasMenor16 checkRepresentante')],
};
/**
 * The moment is a parameter because the coming and the earlier appointments share this shape:
 * `despues` goes to `getCitasVanteaPaciente`, `antes` to the `Anteriores` operation. Apart from
 * the moment and `cancelable` everything is null, even `idCita`, so a page cannot count on an id
 * to tell two appointments apart.
 */
const citaVantea = (fechaHora: number) => ({
  ...nulos('codigoCentro nombreCentro idCita nombreMedico descripcionProfesional'),
  fechaHora,
  cancelable: false,
});
/**
 * The counterpart of `citaVantea` for the two HCI operations, again with `despues` or `antes`.
 * Here the flag that has to be there is `cartaCitacion`. It is false rather than null, since a
 * null would say that the schema must let it be missing.
 */
const citaHCI = (fechaHora: number) => ({
  ...nulos('idCita agenda prestacion centroTis especialidad estado modalidad'),
  fechaHora,
  cartaCitacion: false,
});
/**
 * Four operations share this list. `getHuecosPrimerDiaLibre` is not one of them: its leanest reply
 * is null, while its `MultiAgenda` counterpart gives this list. A slot needs both its text id and
 * its moment.
 */
const huecos = [{ identificador: 'H', fechaHora: despues }];
/**
 * No field is null here, which by the rule of this file means that none of the three may be. The
 * object is used alone in `getLocalidades` and nested in the street of `getCalles`. Its id 7 is
 * also the `localidadDir` of the demographic data, so an address can be matched with this place.
 */
const localidad = { id: 7, nombre: 'Orvalde', nombreConMunicipio: 'Orvalde' };
/**
 * Serves the current and the historical operation alike. `estadoInforme` is 0, a real state and
 * not a missing one, so code that tests it for truth instead of for null would misread this reply.
 */
const analiticas = [{ idInforme: 'A', fechaRegistro: antes, estadoInforme: 0 }];
/**
 * Used twice in one reply: once as it stands, without `listaInformes` and `listaPruebas`, and once
 * spread into a request that has both. Together they show that the lists may be left out, and what
 * their items look like at their leanest.
 */
const solicitudPrueba = { ...nulos('prueba especialidad'), fechaSolicitud: antes };
/**
 * `texto` has only the key `es`, so whoever shows a notification in another language must cope
 * with finding no text for it. The list of today and the full list both return this object.
 */
const notificaciones = { notificaciones: [{ id: 'N', tipo: 'informes', texto: { es: 'Tienes un informe nuevo' }, created: antes }] };
/**
 * A measurement with nothing but its code: no value, no name, no id. The object also has no
 * `created`, which `getListTomasPaciente` adds for its first item; the second item there is wholly
 * empty. Setting an earlier reading and modifying readings return it unchanged.
 */
const toma = { dgps: [{ codigo: 'PESO' }] };
/**
 * The same entry stands among the vaccines given and those planned, so neither list may ask for
 * more than a code and a name that can be null. A date, for one, cannot be required in either of
 * them.
 */
const vacuna = { codigo: 'V-1', nombreVacuna: null };

/** By operation. */
export const LEAN_REPLIES: Readonly<Record<string, unknown>> = {
  // The patient
  getObtenerDatosBasicosPacienteZELKA: persona,
  getDatosBasicosPacienteRepresentante: persona,
  getDatosBasicosPacienteRepresentado: persona,
  getDatosDemograficosPaciente: {
    direccionCodificada: { calleDir: { id: 1 }, portalDir: { id: 2 }, localidadDir: { id: 7 }, provinciaDir: { id: 20 } },
    datosContactoTIS: {},
    datosMedicos: {},
  },
  getDatosTISPaciente: { tieneTarjeta: false },
  getOtrasAppsInfo: { enviarEventos: false, mostrarMensaje: false },
  tiposRepresentacion: [{ codigo: 1, descripcionEs: 'Padre', descripcionEu: 'Aita' }],
  getCentrosSanitariosPaciente: [{ codigoCentro: '1', ...nulos('tipoES tipoEU nombreES nombreEU imagen direccionES direccionEU') }],
  getTiposCentrosSanitarios: [{ id: 1, nombreES: 'Centro de Salud', nombreEU: 'Osasun-zentroa', orden: 1, mostrar: true }],
  getCalles: [{ id: 1, nombre: 'Calle Mayor', localidad }],
  getLocalidades: [localidad],
  getCentrosAP: [{ id: 3, nombre: 'Orvalde Centro' }],
  getNotificacionesPaciente: notificaciones,
  getNotificacionesPacienteHoy: notificaciones,

  // Appointments
  getCitasVanteaPaciente: [citaVantea(despues)],
  getCitasVanteaPacienteAnteriores: [citaVantea(antes)],
  getCitasVanteaPacienteAnterioresPolling: {},
  getCitasHCIPaciente: [citaHCI(despues)],
  getCitasHCIPacienteAnteriores: [citaHCI(antes)],
  getInformacionBasicaCitacion: { citaPorInternetEsPosible: {}, profesionalesPaciente: {}, centroSalud: null },
  getInfoSoporteCitacion: { videoconsultas: null },
  getInformacionServiciosCitacionUsuario: {
    servicios: [
      { id: 'T', descripcion: 'Gripe', prioridad: 1.5 },
      { id: 'U', descripcion: 'Consulta', subServicios: [{ descripcion: 'Medicina', servicios: [{ id: 'S', descripcion: 'Consulta médica' }] }] },
    ],
    descripcionesRequisitos: [{ descripcion: 'Observaciones' }],
  },
  getConsultorios: [{}],
  getConsultoriosMultiAgenda: [{}],
  getRequisitosServiciov42x: [{ id: 'R', descripcion: 'Observaciones' }],
  getDiasLibresMesEspecificado: [],
  getDiasLibresMesEspecificadoMultiAgenda: [],
  getHuecosPrimerDiaLibre: null,
  getHuecosPrimerDiaLibreMultiAgenda: huecos,
  getHuecosLibres: huecos,
  getHuecosLibresMultiAgenda: huecos,
  getHuecosLibresVacunaCovid: huecos,

  // Video consultations
  getInfoVideoconsultaSala: {},
  getInfoVideoconsultaLlamada: nulos('accessToken idVideoconsulta idCita pin estado datosPaciente datosProfesional'),
  getInfoVideoconsultaAviso: { datosPaciente: {}, datosProfesional: {} },
  getInfoVideoconsultaTest: {},
  infoProfesional: null,
  getEstadoFinVideoconsulta: {},
  getEstadoFinVideoconsultaPublico: nulos('mostrarEncuesta nPrescripciones justificanteVantea'),

  // Reports
  getReferenciasHCDSNSPaciente: [{ ...nulos('idInforme titulo centro servicio'), fecha: antes, tipoInforme: 0 }],
  getListadoInformesWebPublicados: [
    { ...nulos('idInforme descripcionInforme'), tipoDocumento: 0, tipoInforme: 0, fechaCreacion: antes, fechaUltimaModificacion: antes },
  ],
  getSolicitudesPruebasVanteaPaciente: [
    solicitudPrueba,
    {
      ...solicitudPrueba,
      listaInformes: [{ ...nulos('idInforme descripcion'), fechaRecepcion: antes, estadoInforme: 0, tipoInforme: 0 }],
      listaPruebas: [{ id: 1, prueba: null }],
    },
  ],
  getAnaliticasPRAVUPaciente: analiticas,
  getAnaliticasPRAVUPacienteHistorico: analiticas,
  getMisInformes: [{ ...nulos('idInforme titulo centro'), fecha: antes, tipoInforme: 0, tipoInformeDigitalizado: 1, estadoInforme: 0 }],
  getInfoMisInformes: { fechaLimite: antes, tiposInformes: [{ id: 1, ...nulos('nombre_es nombre_eu') }] },

  // Medication and measurements
  getHojaTratamientoPaciente: {
    prescripciones: [
      {
        ...nulos('medicamento cuando desayuno comida merienda cena antesAcostarse observaciones via textoEstado'),
        grupo: 0,
        estado: 1,
        dispensacion: {},
      },
    ],
  },
  getHistoricoMedicacion: [{ ...nulos('medicamento via'), fechaInicio: antes, fechaFin: antes, fechaAutorizacion: antes }],
  getPrescripcionesHospitalarias: [
    {
      ...nulos('fechaInicio fechaFin dosis unidadesToma viaAdministracion periodicidad diasExcepcion'),
      idPrescripcion: 1,
      medicamento: 'Metotrexato',
      principioActivo: 'Metotrexato',
    },
  ],
  getHistoricoPrescripcionAmbulatoria: [{ medicamento: 'Metotrexato', principioActivo: 'Metotrexato', ...nulos('fechaInicio fechaFin') }],
  getObtenerDatosTelemonitorizacionPaciente: {
    dgps: [{ codigo: 'PESO' }, { codigo: 'TEMP', ...nulos('nombre numDecimales rangoVal rangoOk rangoNok rangoAlarm mensajes') }],
  },
  getListTomasPaciente: { tomas: [{ ...toma, created: antes }, {}] },
  setTomaPacienteHoy: {},
  setTomaPacientePasada: toma,
  modificarDgpsPaciente: toma,

  // Health records
  getVacunasPaciente: {
    vacunasAdministradas: [vacuna],
    vacunasPrevistas: [vacuna],
    contenidoVacunas: [{ codigo: 'V', descripcionContenido: null }],
    listaDosis: [{ codigoVacuna: 'V', codigo: null, dosis: 1 }],
  },
  getDatosVoluntades: { representados: [{ nombre: null, nRegistro: 1 }] },
  getAllListasEspera: [
    { ...nulos('kelnu diasEspera fechaCita fechaEntrada'), tipo: 0, tipoDetalle: 0, tituloCastellano: 'Cirugía', tituloEuskera: 'Kirurgia' },
  ],
  getInfoListasEspera: { urlSaludEs: '', urlSaludEu: '' },
  getInformesEmbarazo: [{ ...nulos('idInforme titulo'), fecha: antes }],
  getListadoDonaciones: [{ idDonacion: 1, titulo: null, fecha: antes }],
  getReferenciaAnticoagulacionPaciente: { titulo: null, fecha: antes, tipoInforme: 1 },

  // Documents
  getEnlacesInteres: [nulos('id descripcionES descripcionEU enlaceES enlaceEU visible orden')],
  getDocumentosEnlaces: [{ id: 1, tipoPublicacion: 'documento', ...nulos('descripcion fechaInicio fechaFin') }],
  getIncapcidadesTemporales: [
    { fechaBaja: antes, ...nulos('origen diagnostico'), listaPartes: [{ guidParte: 'P', fechaParte: antes, tipoParte: null }] },
  ],
  getPeticionesVolantes: [{ ...nulos('idPrePeticion fecha'), centro: '', motivo: '', tipoCentro: '' }],
  getTiposImagenes: [{ codigo: null, descripcion: 'Piel' }],
  getTodasMisImagenes: [{ idImagen: null, descripcion: '', titulo: '', centro: '', tipoImagen: 1, fechaImagen: antes, fechaRecibido: antes }],
  getSolicitudes: {
    solicitudes: [{ idSolicitudRaf: null, estado: 1, fechaSolicitud: antes, periodo: '2020-2021', actual: false, tieneResguardo: false }],
    puedeTramitar: 0,
  },
  getDatosCopago: { datosTitular: nulos('nombre apellido1 apellido2 email telefono domicilio localidad codigoPostal nif'), beneficiarios: [{}] },

  // COVID-19
  getCasoCoronavirus: {},
  getAmbitosContactoCoronavirus: [nulos('id nombre_es nombre_eu')],
  getEventosCoronavirus: [{ id: 'E', descripcion: null, fechaDesde: antes, fechaHasta: antes, asistencia: false }],
  getReferenciasInformesElisa: [{ fechaRegistro: antes, ...nulos('idAnalitica tipoProfesional servicio') }],
};
