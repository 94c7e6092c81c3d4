/**
 * The app's own clients call every operation of the simulated service, as every test person: the service must accept what a
 * client sends, and each reply must pass the schema that the client names. A new operation needs its call here, and with a
 * schema also its leanest reply.
 */
import { cliente, comoTodos, ningunaSinProbar, ningunEsquemaPideDeMas } from './clientes';
import { test } from 'node:test';
import { defer } from 'rxjs';
import { CitasSolicitudVacunaCovidService } from '@core/api/citas/citas-solicitud-vacuna-covid.service';
import { tipoServicio } from '@core/api/citas/citas-solicitud.records';
import { CitasSolicitudService } from '@core/api/citas/citas-solicitud.service';
import type { DatosCorreoConfirmacion } from '@core/api/citas/citas.records';
import { CitasService } from '@core/api/citas/citas.service';
import { ConfiguracionService } from '@core/api/configuracion.service';
import { CodigoSMSRadarCovid, ContactoRadarCovid, TelefonoRadarCovid } from '@core/api/coronavirus/coronavirus.records';
import { CoronavirusService } from '@core/api/coronavirus/coronavirus.service';
import { CopagoService } from '@core/api/copago/copago.service';
import { EnlacesService } from '@core/api/documentos/enlaces.service';
import { InstruccionesService } from '@core/api/documentos/instrucciones.service';
import { EjemplarPara } from '@core/api/documentos/it.records';
import { ItService } from '@core/api/documentos/it.service';
import { PropuestasImagenService } from '@core/api/documentos/propuestas-imagen.service';
import { VolantesService } from '@core/api/documentos/volantes.service';
import { FormService } from '@core/api/formularios/form.service';
import { Incidencia, PeticionReclamacion } from '@core/api/formularios/formularios.records';
import { GeneralService } from '@core/api/formularios/general.service';
import { DgpsService } from '@core/api/mediciones/dgps.service';
import { toma } from '@core/api/mediciones/tomas.records';
import { TomasService } from '@core/api/mediciones/tomas.service';
import { NotificacionesPushService } from '@core/api/notificaciones/notificaciones-push.service';
import { TipoNotificacionBuzon } from '@core/api/notificaciones/notificaciones.records';
import { NotificacionesService } from '@core/api/notificaciones/notificaciones.service';
import { CentrosSanitariosService } from '@core/api/paciente/centros-sanitarios.service';
import { PacienteService } from '@core/api/paciente/paciente.service';
import { AnticoagulacionService } from '@core/api/salud/anticoagulacion.service';
import { DonacionService } from '@core/api/salud/donacion.service';
import { EmbarazoService } from '@core/api/salud/embarazo.service';
import { InformesService } from '@core/api/salud/informes.service';
import { ListasEsperaService } from '@core/api/salud/listas-espera.service';
import { TratamientosService } from '@core/api/salud/tratamientos.service';
import { VacunasService } from '@core/api/salud/vacunas.service';
import { VoluntadesService } from '@core/api/salud/voluntades.service';
import { CodigoErrorVideoconsulta, VideoConsultaInputDto } from '@core/api/videoconsulta/videoconsulta.records';
import { VideoconsultaService } from '@core/api/videoconsulta/videoconsulta.service';
import { AppConstants, OrigenVideoconsulta, TipoCita } from '@core/config/app-constants';
import { boolean, integer, text } from '@core/http/schema';
import { citasDe, idHueco } from '../citacion/citas';
import { infoVacunaCovid } from '../citacion/vacuna-covid';
import { brotes } from '../covid/brotes';
import { certificados } from '../covid/certificados';
import { informesElisa } from '../covid/pruebas';
import { personas } from '../world/personas';
import { tokenLlamada } from '../services/videoconsultas';
import { dia } from '../world/tiempo';

/**
 * The calls for a single agenda take `MEDICO`, those whose names end in `MultiAgenda` take
 * `GRIPE`. The first comes from the app's configuration and follows it when it changes; the second
 * is written out below and has to be changed by hand.
 */
const MEDICO = AppConstants.citas.servicios24h[0];
/**
 * The `!` only quiets the compiler. An id that is not in `personas` makes `find` return undefined,
 * and reading `datos` then throws, which points at a mistyped id at once.
 */
const kelnuDe = (id: string) => personas.find((persona) => persona.id === id)!.datos.kelnu;
const GRIPE = '20000000-2000-2000-2000-200000000000';

// Each callback returns the list of calls to try. An entry is either what a client method
// returned, or a pair of that and the schema its reply has to match, as with `integer` and `text`
// in the next block.
cliente(AnticoagulacionService, (c) => [c.getInfoAnticoagulacion(), c.getUrlInformeAnticoagulacion(2)]);

cliente(CitasService, (c, paciente) => {
  // The ids come from the person's own appointments, not from fixed texts, because the callback
  // serves people with very different lists, some of which may be empty.
  const { hci, hciAnteriores, vanteaAnteriores } = citasDe(paciente);
  // Either search may find nothing. The calls below then send an empty id through `?? ''`, so the
  // service is also asked about an appointment that the person does not have.
  const [carta, pendiente] = [hci.find((cita) => cita.cartaCitacion), hci.find((cita) => cita.citaPendienteConfirmar)];
  // Index 0 of an empty list is undefined, and `cita?.idCita ?? ''` turns that into an empty text.
  // A person with no earlier Vantea appointment and one HCI appointment `X` gets `ap = ''` and `ae
  // = 'X'`.
  const [ap, ae] = [vanteaAnteriores[0], hciAnteriores[0]].map((cita) => cita?.idCita ?? '');
  // Both values of the flag of `getCitasVanteaAnteriores` are tried. The two cancellations name
  // `unknown` instead of an id found above, so they leave the person's appointments alone and
  // check only that a number comes back.
  return [
    c.getCitasVantea(),
    c.getCitasHCI(),
    c.getCitasVanteaAnteriores(true),
    c.getCitasVanteaAnteriores(false),
    c.getCitasHCIAnteriores(),
    [c.getNumeroCitasPaciente(), integer],
    c.getInfoCitaPrevia(),
    c.getInfoSoporteCitacion(),
    [c.getUrlLocalizacionCentro('3001', TipoCita.vantea), text],
    c.getUrlCartaCitacion(carta?.idCita ?? '', 'eu'),
    c.getJustificanteCitaAP(ap, 1, '3001', 'es'),
    c.getJustificanteCitaAE(ae, 'eu'),
    c.enviarCorreoJustificanteAP('a@b.example', ap, 1, '3001', 'Aurora Villalta', 'Orvalde Centro', 'es'),
    c.enviarCorreoJustificanteAE('a@b.example', ae, 1, 'Aurora Villalta', 'Hospital de Orvalde', 'es'),
    c.aceptarRechazarCitaPteConfirmar(pendiente?.idCita ?? '', {} as DatosCorreoConfirmacion, true, false, ''),
    c.setRepresentanteCitaVideoconsulta(hci[0]?.idCita ?? '', TipoCita.hci, 1, true),
    [c.cancelarCita('3001', 'unknown'), integer],
    [c.cancelarCitaVacunaCovid('3001', '3001', 'unknown', 'unknown'), integer],
  ];
});

// Searching for a slot and choosing one are called independently here: the slots chosen below are
// made up by `hueco` and not taken from the replies to the searches, which have not arrived when
// this list is built.
cliente(CitasSolicitudService, (c, { datos }) => {
  const lugar = { codigoActo: 'MED', codigoAgenda: 'A-MED', codigoCentro: '3001', consultorio: 'ORVALDE CENTRO', codigoConsultorio: '3001-1' };
  // The moment is the same for everybody, so the id has to tell the slots apart. It joins the
  // agenda's code with the person's `kelnu`: the two choices below send `MED-` and `GRI-` followed
  // by it.
  const hueco = (codigo: string) => ({ identificador: `${codigo}-${datos.kelnu}`, fechaHora: dia(3, 9) });
  // A fixed month, unlike the other dates here, which `dia` works out. The searches by month
  // therefore send the same two numbers on whatever day the tests run.
  const [mes, ano] = [1, 2030];
  return [
    c.getServiciosCitacion(),
    c.getConsultorios(MEDICO),
    c.getConsultoriosMultiAgenda(GRIPE),
    c.getRequisitos(MEDICO),
    c.getDiasDisponiblesMes(MEDICO, mes, ano, lugar),
    c.getDiasDisponiblesMesMultiAgenda(GRIPE, mes, ano, lugar),
    c.getHorasDisponibles(MEDICO, dia(1), lugar),
    c.getHorasDisponiblesMultiAgenda(GRIPE, dia(1), lugar),
    c.getHuecosPrimerDiaLibre(MEDICO),
    c.getHuecosPrimerDiaLibreMultiAgenda(GRIPE, lugar),
    [c.getUltimoDiaAgenda(MEDICO, lugar), integer],
    [c.getUltimoDiaAgendaMultiAgenda(GRIPE, lugar), integer],
    c.seleccionCita(MEDICO, hueco('MED'), [], lugar, 'Aurora Villalta'),
    c.seleccionCitaMultiAgenda(GRIPE, hueco('GRI'), lugar),
    c.setEnviarCorreoConfirmarCita({
      fechaHora: dia(3, 9),
      email: 'a@b.example',
      tipoProfesional: 1,
      profesional: 'Aurora Villalta',
      descripcionCentro: 'Orvalde Centro',
      descripcionServicio: 'Consulta médica',
      mensajeAdicional: '',
    }),
  ];
});

cliente(CitasSolicitudVacunaCovidService, (c, paciente) => {
  // `agendas` may be missing, which `?? []` turns into an empty list, and then `lugar` is
  // undefined.
  const [lugar] = infoVacunaCovid(paciente).agendas ?? [];
  // Without an agenda there is no day or slot to book, so the question for the information is the
  // only call that makes sense for this person. Going on would throw at `lugar.dias`.
  if (!lugar) return [c.getInfoCitaVacunaCovid()];
  // The first day is enough. The `!` asserts that a place which is offered has days; a place
  // without them would throw here and not in a call.
  const [agenda] = lugar.dias!;
  // The second appointment is optional. Turning undefined into null keeps the field in the
  // request, because JSON drops a key whose value is undefined but keeps a null.
  const agendaEspejo = agenda.agendaEspejo ?? null;
  // Each person books a slot of their own.
  const desfase = Number(paciente.datos.kelnu.slice(-3));
  // The id and the moment must come from the same shifted time, or they would name two different
  // slots. For a `kelnu` that ends in 042, `desfase` is 42 and both use `horaInicio + 42`. The
  // last three characters have to be digits, otherwise the sum is NaN, and two people with the
  // same three would ask for the same slot.
  const hueco = ({ codigoAgenda, horaInicio }: typeof agenda) => ({
    identificador: idHueco(codigoAgenda, horaInicio + desfase),
    fechaHora: horaInicio + desfase,
    sala: 'B2',
  });
  // The mail is sent as for a single appointment, even when the booking above it has a second one.
  // The five fields go out as null instead of being left out.
  const sinSegunda = { agendaEspejo: null, fechaHoraEspejo: null, tipoVacunaEspejo: null, lugarEspejo: null, emplazamientoEspejo: null };
  // `agendaEspejo && hueco(agendaEspejo)` gives null when there is no second appointment and its
  // slot otherwise, so `huecoEspejo` and `agendaEspejo` are null together or set together.
  return [
    c.getInfoCitaVacunaCovid(),
    c.getHorasDisponibles(agenda.fecha, agenda.codigoActo, agenda.codigoAgenda, agenda.codigoCentro, agenda.horaInicio, agenda.horaFin),
    c.setCitaVacunaCovid({ ...lugar, hueco: hueco(agenda), agenda, huecoEspejo: agendaEspejo && hueco(agendaEspejo), agendaEspejo }),
    c.setEnviarCorreoConfirmarCitaVacunaCovid({
      email: 'a@b.example',
      agenda: 'Norte',
      fechaHora: agenda.horaInicio,
      tipoVacuna: 'Vacuna Norte',
      lugar: 'Orvalde',
      emplazamiento: 'Pabellón Norte',
      mensajeAdicional: '',
      ...sinSegunda,
    }),
  ];
});

cliente(ConfiguracionService, (c, { datos }) => [c.saveDatosPersonalesConfiguracion(datos.kelnu, null, 'a@b.example', '600999999', true)]);

// These ids are written by hand and are the same for everybody, also for people who have no such
// request or consent. The same holds for the ids in most of the short blocks below.
cliente(CopagoService, (c) => [c.getSolicitudes(), c.getDatosCopagoPaciente(), c.getUrlResguardo('RAF-1'), c.getUrlConsentimiento('C-1', 'eu')]);

cliente(CoronavirusService, (c, paciente) => {
  // Adding a contact needs the id of the person's own case, so it is read from the simulated data
  // first.
  const { caso } = brotes(paciente);
  // A person without certificates sends an empty id, and the two calls that ask for a certificate
  // by its id must still get a reply that fits.
  const certificado = certificados(paciente)[0]?.idCertificado ?? '';
  // `getUrlInformeElisa` is handed to `map` without its object, so it has to work without `this`,
  // and it also receives the index as a second argument. Somebody without such reports adds no
  // calls here. The close contact is sent twice, once without the optional flag and once with it.
  return [
    c.getCasoCoronavirus(),
    c.getAmbitosContacto(),
    c.setContacto(caso.idCaso, { nombre: 'Marta', apellido1: 'Gil', telefono: '600200009', ambito: '1' }, 1),
    c.getEventosCoronavirus(),
    [c.setAsistencia('E1', true), tipoServicio],
    c.getSeccionesCovid(),
    c.getResultadosPrueba(1),
    c.getInformePruebaPorTipo(1),
    c.getInformesElisa(),
    ...informesElisa(paciente).map(c.getUrlInformeElisa),
    c.getInfoCertificadoVacunaCovid(),
    c.getUrlCertificadoVacuna(),
    c.getCertificadosVerdes(),
    c.getCertificadoById(certificado),
    c.generarCertificado(1),
    c.generarCertificadoQR(1),
    c.getCertificadoQRById(certificado),
    c.getInfoCertificados(),
    c.getInfoEnvioAutotest(),
    c.setEnvioAutotest({ fechaRealizacion: dia(0) }),
    c.setContactoEstrechoRadarCovid(new ContactoRadarCovid()),
    c.setContactoEstrechoRadarCovid(new ContactoRadarCovid(), true),
    c.setTelefonoRadarCovid(new TelefonoRadarCovid('600100001')),
    c.setCodigoSMSRadarCovid(new CodigoSMSRadarCovid('600100001', '123456')),
    c.getConfiguracion(),
  ];
});

cliente(DgpsService, (c) => [c.getDatosDgps()]);
cliente(DonacionService, (c) => [c.getInformesDonacion(), c.getUrlInformeDonacion('D-2100'), c.getUrlHistorialDonacion()]);
cliente(EmbarazoService, (c) => [c.getInformesEmbarazo(), c.getUrlInformeEmbarazo('EMB-1', 'eu')]);
cliente(EnlacesService, (c) => [c.getLinks()]);

// `save` takes the name of the operation as text, so the compiler does not notice a wrong one;
// this block does. The forms are nearly blank on purpose: an untouched `new Incidencia()` and a
// survey with empty answers and a null must be accepted.
cliente(FormService, (c) => [
  c.save('enviarEncuesta', { p1: '', p2: '', p3_1: '', p3_2: '', p4_1: '', p4_2: '', sexo: 'M', edad: 40, p5: null }),
  c.save('enviarIncidenciaNueva', new Incidencia()),
  c.save('enviarSolicitudInformeCentros', { idioma: 'es' }),
]);

cliente(GeneralService, (c) => [c.getSugerenciasCalles('eu'), c.getSugerenciasLocalidades(), c.getSugerenciasCentrosAP()]);

cliente(InformesService, (c) => [
  c.getInformesPaciente(),
  c.getInformesAP(),
  c.getSolicitudesPruebasVanteaPaciente(),
  c.getAnaliticasPRAVU(),
  c.getAnaliticasPRAVUHistorico(),
  c.getMisInformes(),
  c.getInfoMisInformes(),
  c.getUrlInforme('HC-1'),
  c.getUrlHCR(),
  c.getInformeAP('AP-1', 0),
]);

cliente(InstruccionesService, (c) => [c.getInstruccionesRecomendaciones(), c.getDocumento('DOC-1')]);

// The link and the mail concern the same part, `P-1`, in the copy for the company. The mail also
// carries a date of its own, here four days back.
cliente(ItService, (c) => [
  c.getListaIT(),
  c.getUrlIncapacidadTemporal('P-1', EjemplarPara.Empresa),
  c.enviarCorreoEjemplarEmpresa('a@b.example', 'P-1', 'eu', dia(-4)),
]);

cliente(ListasEsperaService, (c) => [c.getAllListasEspera(), c.getInfoListasEspera()]);

// An empty list of ids together with `true` means all notifications: in `state.test.ts` such a
// request brings the unread count from 3 down to 0.
cliente(NotificacionesService, (c) => [
  c.getNotificacionesPacienteHoy(),
  c.getNotificacionesPaciente(TipoNotificacionBuzon.Todas, 0, 8),
  [c.getNumeroNotificacionesPaciente(TipoNotificacionBuzon.Todas, 1), integer],
  c.modificarNotificacionLeidasPaciente([], true),
]);

cliente(NotificacionesPushService, (c) => {
  // Both requests must name the same device and registration, so that the second undoes the first;
  // only `notificaciones` differs between them.
  const movil = { deviceId: 'D', registrationId: 'push-D', dispositivo: 1 };
  return [c.registerDevice({ ...movil, notificaciones: true }), c.unregisterDevice({ ...movil, notificaciones: false })];
});

cliente(CentrosSanitariosService, (c) => [c.getCentrosSanitarios(), c.getTiposCentrosSanitarios()]);

cliente(PacienteService, (c, paciente) => {
  // Most people represent nobody and have no `representa`. The default spares the `flatMap` below
  // a check and makes it add nothing for them.
  const { password, representa = [] } = paciente;
  const { kelnu, telefono } = paciente.datos;
  // These values prove no identity. The calls that use them check the form of the answers,
  // whatever the service decides; `state.test.ts` goes through the steps with a captcha answer and
  // a birth date that fit.
  const [nif, nacimiento, captcha] = ['', '0', ''];
  // For each represented person the declaration comes before the request for their data, since the
  // service answers 403 without it. Somebody who represents two people adds four calls. Signing
  // out and `darDeBajaUsuario` stand last, because the calls before them need the account and its
  // session.
  return [
    c.getDatosPacienteCodeFlow('', null, null, null),
    [c.login(kelnu, password), { type: 'object', required: ['token'] }],
    [c.refresh(), { type: 'object', required: ['token'] }],
    c.verify(kelnu, password),
    [c.getVersionHibrida(), { type: 'object', required: ['versionAndroid', 'versionIOS'] }],
    c.getVerificacionKelnu(kelnu, captcha),
    c.verificarUsuario(kelnu, nif, nacimiento, 'es', captcha),
    [c.verificarCodigo(kelnu, '0'), integer],
    [c.modificarPasswordCodigo(kelnu, '0', 'Nueva#123'), integer],
    c.getVerificacionKelnuBorrado(kelnu, captcha),
    c.verificarUsuarioBorrado(kelnu, nif, nacimiento, 'es', captcha),
    [c.verificarCodigoBorrado(kelnu, '0'), integer],
    [c.verificarTelefono(telefono ?? '', 'es'), boolean],
    [c.verificarCodigoAutoregistro('0', telefono ?? ''), integer],
    [c.modificarPasswordCodigoAutoregistro('0', 'Nueva#123', telefono ?? ''), integer],
    c.modificarPassword(password, 'Nueva#123'),
    c.crearPassword('Nueva#123'),
    c.aceptarCondiciones(),
    c.reactivarUsuario(),
    c.aceptarActualizaciones('1', 'web'),
    c.setIdioma('eu'),
    c.getTraducciones(['Informes y recetas']),
    c.getOtrasAppsInfo(),
    c.getTiposReprepresentacion(),
    ...representa.flatMap((id) => [c.saveDeclaracionRepresentacion(kelnuDe(id)), c.getDatosPacienteRepresentado(kelnuDe(id))]),
    c.getDatosPacienteRepresentante(),
    c.getDatosDemograficosPaciente(),
    c.getDatosTIS(),
    c.enviarEvento(1, { valor: 'PRONTA' }),
    c.enviarEventoApp(1, { valor: 'PRONTA' }),
    c.logout(),
    defer(() => {
      // `defer` matters here: the list is built before its calls run, so a plain assignment would
      // happen too early, and the calls above that deal with codes could replace it. The code is
      // put on the record as already accepted at this moment, because one that was accepted over
      // ten minutes ago is refused.
      paciente.codigo = { texto: '1', para: 'baja', destino: '', enviado: Date.now(), aceptado: Date.now() };
      return c.darDeBajaUsuario(kelnu);
    }),
  ];
});

cliente(PropuestasImagenService, (c) => [c.getTiposImagenes(), c.getTodasMisImagenes(), c.getMisImagenes('IMG-1')]);

// Values are sent as a text, `'300'`, and as numbers, `64.5` and `36.5`, so the service has to
// take both. The client receives readings keyed by their code, whereas the requests in
// `state.test.ts` carry a list of `codigo` and `value`. The last two calls try an empty list.
cliente(TomasService, (c) => [
  c.getListTomasPaciente(0, 8),
  [c.getNumeroTomasListPaciente(), integer],
  [c.getTomaPaciente(), toma],
  c.getDgpsPendientesPaciente(),
  c.setTomaPacienteHoy({ dgps: { GCAPB: { value: '300' } } }),
  c.setTomaPacienteAnterior({ created: 0, dgps: { PESO: { value: 64.5 } } }),
  c.setDgpsPendientes([{ codigo: 'TEMP', value: 36.5 }]),
  c.modificarTomaPaciente([]),
  c.anularTomaPaciente([]),
]);

cliente(TratamientosService, (c) => [
  c.getTratamientosPaciente(),
  c.getHistoricoPaciente(),
  c.getPrescripcionesAmbulatoriasActivas(),
  c.getHistoricoPrescripcionesAmbulatorias(),
]);

cliente(VacunasService, (c) => [c.getVacunas(), c.getReferenciaJustificanteVacunaCovid19(), c.getJustificanteVacunaCovid19()]);

cliente(VideoconsultaService, (c, paciente) => {
  const { sala, llamada, aviso } = OrigenVideoconsulta;
  const error = { errorCode: CodigoErrorVideoconsulta.testFail, stackTrace: '' };
  // One entry for each way into a consultation. They are built from different things: a room takes
  // an id, a number and the present time as text, a call takes a single token made for this
  // person, and a notice takes two short ids.
  const entradas = [
    new VideoConsultaInputDto(sala, 'VC-1', '1', String(Date.now())),
    new VideoConsultaInputDto(llamada, tokenLlamada(paciente)),
    new VideoConsultaInputDto(aviso, 'P1', 'M1'),
  ];
  // Three entries with six calls each make 18, and the five that follow bring the list to 23.
  // `entradas[0]` is the room, the one entry used to ask about the professional.
  return [
    ...entradas.flatMap((entrada) => {
      // Handed over first, so that the six calls below are created while the client has this entry
      // set.
      c.setVideoConsultaInputDto(entrada);
      return [
        c.getInfoVideoconsulta(entrada),
        c.notificarConexionOk(entrada),
        c.notificarReintento(entrada),
        c.notificarErrorVideoconsulta(entrada, error),
        c.getEstadoFinVideoconsulta(entrada),
        c.guardarEncuesta(entrada, { p1: 5 }),
      ];
    }),
    c.getInfoProfesional(entradas[0]),
    c.getInfoVideoconsultaTest(),
    c.notificarTestOk(),
    c.notificarTestFail(error),
    [c.refreshJwtEfectollamada(tokenLlamada(paciente)), text],
  ];
});

cliente(VolantesService, (c) => [c.getPeticionesVolantes(), c.getPeticionVolante('V-1')]);
// The number is optional, so the report is asked for once without it and once with it.
cliente(VoluntadesService, (c) => [c.getVoluntades(), c.getUrlInforme('es'), c.getUrlInforme('eu', 20417)]);

// These operations have no client: pages post a form or open an address directly. Requests
// therefore go through `servidor.pedir`, and a new one of this kind belongs in this list.
test('the service understands what pages send and open without a client', () =>
  comoTodos((servidor) => {
    // Builds an upload as the service sees it after parsing. `order` names the parts in the
    // sequence in which they arrived: `{ a: '1' }` gives `['file', 'a']`. The spread turns an
    // instance such as `PeticionReclamacion` into a plain object of its own fields.
    const form = (fields: object) => ({
      fields: { ...fields } as Record<string, string>,
      files: [{ field: 'file', name: 'a.pdf', type: 'application/pdf', size: 1 }],
      order: ['file', ...Object.keys(fields)],
    });
    // Deferred, so that the request starts when its turn comes and not while the list is being
    // built.
    const subir = (address: string, fields: object) => defer(() => servidor.pedir(address, { form: form(fields) }));
    const enviado = { titulo: 'Alta', descripcion: '', centro: 'Clínica', idioma: 'es' };
    // Form fields carry only text, so the nested values travel as JSON. The text `'null'` stands
    // for no change of address; an empty text would not be valid JSON.
    const cambios = { cambios: '[]', cambiosAutomaticos: '{}', cambiosLocalidad: 'null' };
    const solicitante = {
      nombre: 'Ana',
      apellido1: '',
      apellido2: '',
      nif: '1',
      domicilio: '',
      codigoPostal: '',
      localidad: '',
      telefono: '',
      email: '',
    };
    const titular = { titularCuenta: 'Ana', titularCuentaNombre: 'Ana', titularCuentaApellido1: '', titularCuentaApellido2: '' };
    const cuenta = { ...titular, nifTitularCuenta: '1', cuenta: 'ES9121000418450200051332' };
    // A bare text is an address to open as it is, and the other entries bring a form, a body or a
    // request of their own. Fields shared by several forms are spread in, which leaves next to
    // each address what is particular to it.
    return [
      subir('CitacionService.svc/justificarAusencia', { cita: '1', causa: '', correo: '', solicitarNueva: 'false', ...enviado }),
      subir('CopagoService.svc/solicitarCopago', { ...solicitante, ...cuenta, idioma: 'es', beneficiarios: '[]', nivelRenta: '1' }),
      subir('DatosDemograficosService.svc/solicitarCambioDatosDemograficos', { idioma: 'es', email: '', version: '1', ...cambios }),
      subir('InformesService.svc/subirInforme', { fecha: '1', correo: '', ...enviado }),
      subir('PropuestaImagenesService.svc/enviarPropuestaImagenes', { fechaImagen: '1', tipoImagen: '1', email: '', ...enviado }),
      subir('ReclamacionesService.svc/enviarReclamacionUsuario', { ...new PeticionReclamacion(), tipo: '4' }),
      subir('RepresentacionService.svc/subirSolicitudRepresentacion', { kelnuRepresentado: '1', tipoRepresentacion: '1', idioma: 'es' }),
      'DocumentosVLMService.svc/getDocumento?nombre=copago',
      'CitacionService.svc/mapa?centro=3001&language=eu',
      defer(() => servidor.pedir('ErrorService.svc/setError', { body: { error: {} } })),
      defer(() => servidor.pedir('LoginService.svc/logoutDelayedZELKA?accessToken=x')),
    ];
  }));

// These two close the list, after everything above has named its calls. An operation without a
// client counts as tried through the test just above, so look there too before adding a `cliente`.
ningunaSinProbar();
// The counterpart for schemas: the hand-written `LEAN_REPLIES` are held against them, so a schema
// that requires a field the server may leave out fails here, even if the simulated service happens
// to send that field.
ningunEsquemaPideDeMas();
