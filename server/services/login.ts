import { abierta, exigir, Refusal, type Call, type Paciente, type Service } from '../call';
import { secciones } from '../personas';
import type { DatosBasicosPaciente, Representado } from '../../src/core/api/paciente.records';
import { challengeOf } from '../tokens';

/** The patient data as the app expects them after every sign-in and every switch of person. */
export function datosBasicos(paciente: Paciente, { velmora }: Pick<Call, 'velmora'>): DatosBasicosPaciente {
  return {
    cambioPass: 0,
    condiciones: 0,
    encuesta: 0,
    tour: 0,
    credencialAcceso: 1,
    nivelAcceso: 3,
    sinPassword: false,
    fechaUltimoLoginExitoso: Date.now() - 86_400_000,
    tipoDestacadoCitacion: 1,
    notificaciones: true,
    versionApp: '1',
    nuevasVersiones: [],
    esRepresentado: false,
    ...paciente.datos,
    secciones: secciones(paciente),
    representados: (paciente.representa ?? []).map((id) => representado(velmora.paciente(id))),
  };
}

function representado({ id, datos, fechaNacimiento }: Paciente): Representado {
  const { kelnu, nombre, apellido1, apellido2, menor16 } = datos;
  return {
    kelnu,
    nombre,
    apellido1,
    apellido2,
    fechaNacimiento: Date.parse(fechaNacimiento),
    genero: id === 'mia' ? 'M' : 'H',
    tipoRepresentacion: id === 'tutelado' ? 3 : 2,
    ...(menor16 != null && { numDiasMenor16: menor16 }),
    checkRepresentante: id === 'mia',
  };
}

export const loginService: Service = {
  getObtenerDatosBasicosPacienteZELKA: abierta((call) => {
    const { body, velmora, sesion } = call;
    exigir(body, 'guid', 'tipoAcceso', 'version', 'deviceId', 'codeFlowData');
    if (!body.codeFlowData) {
      if (!sesion) throw new Refusal(401, 'No autorizado');
      // A fresh start always shows the holder, whomever they acted for before.
      sesion.paciente = sesion.titular;
      return datosBasicos(sesion.titular, call);
    }
    const { accessCode, nonce, codeVerifier } = body.codeFlowData;
    const request = velmora.identity.redeem(accessCode);
    if (!request || request.nonce !== nonce || request.challenge !== challengeOf(String(codeVerifier))) throw new Refusal(401, 'No autorizado');
    const titular = velmora.paciente(request.persona);
    return { ...datosBasicos(titular, call), token: velmora.tokens.create({ titular, paciente: titular }) };
  }),

  loginHibridaZELKA: abierta(({ body, velmora }) => {
    exigir(body, 'usuario', 'password', 'version');
    const titular = velmora.pacientes.find(({ datos }) => datos.kelnu === body.usuario);
    if (!titular || titular.password !== body.password) throw new Refusal(401, 'Usuario o contraseña incorrectos');
    return { token: velmora.tokens.create({ titular, paciente: titular }) };
  }),

  refreshTokenZELKA: ({ token, sesion, velmora }) => {
    velmora.tokens.end(token);
    return { token: velmora.tokens.create(sesion) };
  },

  logoutZELKA: ({ token, velmora }) => {
    velmora.tokens.end(token);
    return null;
  },

  /** A reload sends this too, so the session ends only if nobody uses it in the next seconds. */
  logoutDelayedZELKA: abierta(({ query, velmora }) => {
    velmora.endUnlessUsed(query.get('accessToken') ?? '');
    return null;
  }),

  getTraducciones: abierta(({ body }) => {
    exigir(body, 'traducciones', 'version');
    return [];
  }),

  getVersionHibrida: abierta(() => ({ versionAndroid: '1', versionIOS: '1' })),
};
