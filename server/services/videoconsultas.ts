import { EstadoVideoconsulta, type InfoVideoconsulta } from '@core/api/videoconsulta/videoconsulta.records';
import { JwtHelper } from '@core/auth/jwt-helper';
import { abierta, estado, exigir, Refusal, type Call, type Operation, type Service } from '../world/call';
import type { Paciente } from '../world/personas';
import { citasDe } from '../citacion/citas';
import type { World } from '../world/world';

const DOS_HORAS = 7_200_000;
const base64url = (value: unknown) => Buffer.from(JSON.stringify(value)).toString('base64url');

const token = (claims: object, seconds: number) => {
  const ahora = Math.floor(Date.now() / 1000);
  return `${base64url({ alg: 'none', typ: 'JWT' })}.${base64url({ ...claims, nbf: ahora, exp: ahora + seconds })}.llamada`;
};

/** The token in a call link or a call notice: `/videoconsulta…&auth=${tokenLlamada(server.paciente('completa'))}`. */
export const tokenLlamada = ({ datos }: Paciente, seconds = 1800) => token({ sub: datos.kelnu }, seconds);

/** The person that a call is for, or nobody when the text is not a call's token. */
function llamado(world: World, jwt: string | null): Paciente | undefined {
  const payload = JwtHelper.decodeToken(jwt ?? '');
  return payload ? world.pacientes.find(({ datos }) => datos.kelnu === payload['sub']) : undefined;
}

/** People whose survey has arrived. Nobody is asked twice. */
const encuestados = estado(() => ({ encuesta: false }));

function info({ datos }: Paciente, mas: Partial<InfoVideoconsulta> = {}): InfoVideoconsulta {
  const { kelnu, nombre, apellido1, apellido2 } = datos;
  return {
    accessToken: token({ sub: kelnu }, 3600),
    guestToken: null,
    idVideoconsulta: `sala-${kelnu}@reunion.example`,
    idCita: null,
    pin: '482915',
    estado: EstadoVideoconsulta.activo,
    datosPaciente: { kelnu, nombre, apellidos: `${apellido1} ${apellido2}` },
    datosProfesional: { nombre: 'Irati', apellidos: 'Zubeldi Cano' },
    ...mas,
  };
}

/** The professional whom the appointment names. */
function profesional({ body, paciente }: Call) {
  const cita = citasDe(paciente).vantea.find(({ idCitaVideollamada }) => idCitaVideollamada === body.idCitaOrigen);
  const [nombre, ...apellidos] = (cita?.nombreMedico ?? 'Irati Zubeldi Cano').split(' ');
  return { nombre, apellidos: apellidos.join(' ') };
}

/** The person whose consultation a request is about, by the session or by the call's token. */
const deQuien = ({ body, paciente, world }: Call) => paciente ?? llamado(world, body.datosAcceso.authToken);

/** An operation of the room, and its copy without a session for people who come by a call. */
const conPublica = (nombre: string, campos: string[], responder: Operation = () => null): Service => {
  const operacion: Operation = (call) => {
    exigir(call.body, 'datosAcceso', 'tipoAcceso', ...campos);
    if (!deQuien(call)) throw new Refusal(403, 'La llamada no es válida');
    return responder(call);
  };
  return { [nombre]: operacion, [`${nombre}Publico`]: abierta((call) => operacion(call)) };
};

export const videoconsultasService: Service = {
  getInfoVideoconsultaSala: (call) => {
    exigir(call.body, 'idCitaOrigen', 'idProductoOrigen', 'fechaInicio');
    const { idCitaOrigen: idCita, fechaInicio } = call.body;
    const pasada = Number(fechaInicio) + DOS_HORAS < Date.now();
    return info(call.paciente, {
      idCita,
      estado: pasada ? EstadoVideoconsulta.expirado : EstadoVideoconsulta.activo,
      datosProfesional: profesional(call),
    });
  },

  /** The caller may not be signed in, and joins as a guest. */
  getInfoVideoconsultaLlamada: abierta(({ query, world }) => {
    const jwt = query.get('jwt') ?? '';
    const paciente = llamado(world, jwt);
    if (!paciente) throw new Refusal(404, 'La llamada no existe');
    const caducado = JwtHelper.isTokenExpired(jwt);
    return info(paciente, {
      accessToken: null,
      guestToken: token({ sub: 'invitado' }, 3600),
      estado: caducado ? EstadoVideoconsulta.tokenCaducado : EstadoVideoconsulta.activo,
    });
  }),

  getInfoVideoconsultaAviso: ({ paciente }) => info(paciente),
  getInfoVideoconsultaTest: ({ paciente }) => info(paciente, { datosProfesional: null }),

  infoProfesional: (call) => {
    exigir(call.body, 'idCitaOrigen', 'idProductoOrigen');
    return profesional(call);
  },

  refreshJwtEfectollamada: abierta(({ query, world }) => {
    const jwt = query.get('jwtEfectoLlamada') ?? '';
    const paciente = llamado(world, jwt);
    if (!paciente || JwtHelper.isTokenExpired(jwt)) throw new Refusal(410, 'La llamada ha caducado');
    return tokenLlamada(paciente);
  }),

  ...conPublica('pacienteconexionok', []),
  ...conPublica('notificarReintento', []),
  ...conPublica('notificarErrorVideoconsulta', ['error']),
  ...conPublica('getEstadoFinVideoconsulta', [], (call) => ({
    mostrarEncuesta: !encuestados(deQuien(call)!).encuesta,
    nPrescripciones: 0,
    justificanteVantea: false,
  })),
  ...conPublica('enviarEncuestaVideoconsulta', ['encuesta'], (call) => {
    encuestados(deQuien(call)!).encuesta = true;
    return null;
  }),

  notificarTestOk: ({ body, paciente }) => {
    exigir(body, 'userAgentInfo');
    paciente.datos.mostrarTestVideollamadas = false;
    return null;
  },
  notificarTestFail: ({ body }) => exigir(body, 'userAgentInfo', 'error'),
};
