import { TipoAccionContacto, type EnvioContacto, type InfoEnvioAutotest } from '@core/api/coronavirus/coronavirus.records';
import { CredencialAcceso } from '@core/config/app-constants';
import { abierta, exigir, Refusal, type Call, type Service } from '../world/call';
import { servicioPCR } from '../citacion/catalogo';
import { operacionesCertificados } from '../covid/certificados';
import { contacto, expediente } from '../covid/expediente';
import { operacionesPruebas } from '../covid/pruebas';
import { dia } from '../world/tiempo';

const AUTOTESTS_AL_DIA = 2;

/** A code and a birth date are too little to read a result or a certificate. */
const conCredencialCompleta = (operaciones: Service): Service =>
  Object.fromEntries(
    Object.entries(operaciones).map(([nombre, operacion]) => [
      nombre,
      (call: Call) => {
        if (call.sesion.titular.datos.credencialAcceso === CredencialAcceso.kelnuFechaOEquivalente) throw new Refusal(403, 'Prohibido');
        return operacion(call);
      },
    ]),
  );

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

  ...conCredencialCompleta({ ...operacionesPruebas, ...operacionesCertificados }),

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
