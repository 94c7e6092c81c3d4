import { ResultadoCambioPassword } from '../../src/core/api/paciente.records';
import { abierta, exigir, Refusal, type Call, type Service } from '../call';
import { datosBasicos } from '../datos-basicos';
import { challengeOf } from '../tokens';
import {
  acreditado,
  cambiarPorCodigo,
  comprobarCodigo,
  comprobarKelnu,
  enviarCodigo,
  guardarPassword,
  nuevoCodigo,
  verificado,
} from '../verificacion';

const titularDe = ({ body, velmora }: Call) => {
  const titular = velmora.pacientes.find(({ datos, baja }) => datos.kelnu === body.usuario && !baja);
  return titular?.password === body.password ? titular : undefined;
};

const humano = ({ body, velmora }: Call) => velmora.captcha.redeem(body.token);

const DATOS_IDENTIDAD = ['kelnu', 'timestampFechaNacimiento', 'nif', 'idioma', 'token', 'envioEmail'];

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
    if (titular.baja) throw new Refusal(401, 'No autorizado');
    return { ...datosBasicos(titular, call), token: velmora.tokens.create({ titular, paciente: titular }) };
  }),

  loginHibridaZELKA: abierta((call) => {
    exigir(call.body, 'usuario', 'password', 'version');
    const titular = titularDe(call);
    if (!titular) throw new Refusal(401, 'Usuario o contraseña incorrectos');
    return { token: call.velmora.tokens.create({ titular, paciente: titular }) };
  }),

  verificarUsuarioPasswordHibrida: abierta((call) => {
    exigir(call.body, 'usuario', 'password');
    if (!titularDe(call)) throw new Refusal(400, 'Usuario o contraseña incorrectos');
    return null;
  }),

  /** The old token is good to its end: a page that is reloaded meanwhile never sees the new one. */
  refreshTokenZELKA: ({ sesion, velmora }) => ({ token: velmora.tokens.create(sesion) }),

  logoutZELKA: ({ token, velmora }) => {
    velmora.tokens.end(token);
    return null;
  },

  /** A reload sends this too, so the session ends only if nobody uses it in the next seconds. */
  logoutDelayedZELKA: abierta(({ query, velmora }) => {
    velmora.endUnlessUsed(query.get('accessToken') ?? '');
    return null;
  }),

  getDatosVerificacionKelnu: abierta((call) => {
    exigir(call.body, 'kelnu', 'token', 'version');
    return comprobarKelnu(verificado(call), humano(call));
  }),

  validarDatosUsuario: abierta((call) => {
    exigir(call.body, ...DATOS_IDENTIDAD);
    return enviarCodigo(verificado(call), humano(call), call.body, 'contrasena');
  }),

  validarCodigoUsuario: abierta((call) => {
    exigir(call.body, 'kelnu', 'codigo');
    return comprobarCodigo(verificado(call), call.body.codigo, 'contrasena');
  }),

  modificarPasswordCodigo: abierta((call) => {
    exigir(call.body, 'kelnu', 'codigo', 'passwordNuevo');
    return cambiarPorCodigo(verificado(call), call.body.codigo, call.body.passwordNuevo);
  }),

  getDatosVerificacionKelnuBajaUsuario: abierta((call) => {
    exigir(call.body, 'kelnu', 'token', 'version');
    return comprobarKelnu(verificado(call), humano(call));
  }),

  validarDatosBajaUsuario: abierta((call) => {
    exigir(call.body, ...DATOS_IDENTIDAD);
    return enviarCodigo(verificado(call), humano(call), call.body, 'baja');
  }),

  validarCodigoBajaUsuario: abierta((call) => {
    exigir(call.body, 'kelnu', 'codigo');
    return comprobarCodigo(verificado(call), call.body.codigo, 'baja');
  }),

  /** The request names only the patient: the proof is the code accepted just before. */
  bajaUsuario: abierta((call) => {
    exigir(call.body, 'kelnu');
    const paciente = verificado(call);
    if (!paciente || !acreditado(paciente, 'baja')) throw new Refusal(400, 'Identidad sin verificar');
    delete paciente.codigo;
    paciente.baja = true;
    return null;
  }),

  validarTelefonoUsuario: ({ body, sesion: { titular } }) => {
    exigir(body, 'telefono', 'idioma');
    const suyo = body.telefono === titular.datos.telefono;
    if (suyo) nuevoCodigo(titular, body.telefono, 'contrasena');
    return suyo;
  },

  validarCodigoUsuarioAutoregistro: ({ body, sesion }) => {
    exigir(body, 'codigo', 'telefono');
    return comprobarCodigo(sesion.titular, body.codigo, 'contrasena');
  },

  /** Who gets a password this way may do everything from the next sign-in on. */
  modificarPasswordCodigoAutoregistro: ({ body, sesion: { titular }, velmora }) => {
    exigir(body, 'codigo', 'password', 'telefono');
    const resultado = cambiarPorCodigo(titular, body.codigo, body.password);
    if (resultado === ResultadoCambioPassword.Ok) {
      Object.assign(titular.datos, { credencialAcceso: 1, nivelAcceso: 3 });
      titular.secciones = velmora.paciente('completa').secciones;
    }
    return resultado;
  },

  crearPassword: ({ body, sesion }) => {
    exigir(body, 'passwordNuevo');
    guardarPassword(sesion.titular, body.passwordNuevo);
    return null;
  },

  modificarPassword: ({ body, sesion: { titular } }) => {
    exigir(body?.passwords, 'passwordAnterior', 'passwordNuevo');
    if (body.passwords.passwordAnterior !== titular.password) throw new Refusal(400, 'Contraseña incorrecta');
    guardarPassword(titular, body.passwords.passwordNuevo);
    return null;
  },

  aceptarCondiciones: ({ sesion }) => {
    sesion.titular.datos.condiciones = 0;
    return null;
  },

  reactivarUsuario: ({ sesion }) => {
    sesion.titular.datos.fechaEliminacion = null;
    return null;
  },

  aceptarActualizaciones: ({ body, sesion: { titular } }) => {
    exigir(body, 'version', 'tipo');
    titular.datos.nuevasVersiones = (titular.datos.nuevasVersiones ?? []).filter(({ idVersion }) => idVersion !== body.version);
    return null;
  },

  setIdioma: ({ body, sesion }) => {
    exigir(body, 'idioma');
    sesion.titular.datos.idioma = body.idioma;
    return null;
  },

  getTraducciones: abierta(({ body }) => {
    exigir(body, 'traducciones', 'version');
    return [];
  }),

  getOtrasAppsInfo: abierta(() => ({
    enviarEventos: true,
    mostrarMensaje: true,
    mensajeEs: 'Descubre las otras aplicaciones del Servicio Orvanio de Salud.',
    mensajeEu: 'Ezagutu Orvaniako Osasun Zerbitzuaren beste aplikazioak.',
  })),

  getVersionHibrida: abierta(() => ({ versionAndroid: '1', versionIOS: '1' })),
};
