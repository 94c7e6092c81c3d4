import { exigir, Refusal, type Call, type Service } from '../call';
import { citasDe } from '../citacion/citas';
import { informacionBasica } from '../citacion/informacion';

const POR_PAGINA = 12;

/** Removes what is found; 0 says that all of it was there and could be cancelled. */
function cancelar({ paciente }: Call, ...ids: string[]): number {
  const citas = citasDe(paciente);
  const anulables = citas.vantea.filter(({ idCita, cancelable }) => cancelable && ids.includes(idCita!));
  if (anulables.length !== ids.length) return 1;
  citas.vantea = citas.vantea.filter((cita) => !anulables.includes(cita));
  return 0;
}

const correo = ({ body }: Call) => exigir(body?.datosCorreo, 'correo', 'idCita', 'fechaCita', 'profesional', 'centro', 'idioma');

export const citacionService: Service = {
  getCitasVanteaPaciente: ({ paciente }) => citasDe(paciente).vantea,
  getCitasHCIPaciente: ({ paciente }) => citasDe(paciente).hci,
  getNumeroCitasPaciente: ({ paciente }) => citasDe(paciente).vantea.length + citasDe(paciente).hci.length,

  getCitasVanteaPacienteAnteriores: ({ paciente }) => citasDe(paciente).vanteaAnteriores,
  getCitasHCIPacienteAnteriores: ({ paciente }) => citasDe(paciente).hciAnteriores,

  /** From the latest back; the next page starts where this one ends. */
  getCitasVanteaPacienteAnterioresPolling: ({ paciente, query }) => {
    const desde = Number(query.get('fechaDesde') ?? Infinity);
    const quedan = citasDe(paciente).vanteaAnteriores.filter(({ fechaHora }) => fechaHora < desde);
    const citas = quedan.slice(0, POR_PAGINA);
    return { citas, nextFechaDesde: quedan.length > POR_PAGINA ? citas.at(-1)!.fechaHora : null };
  },

  setCancelarCitaVanteaPaciente: (call) => {
    exigir(call.body, 'codigoCentro', 'identificador');
    return cancelar(call, call.body.identificador);
  },

  setCancelarCitaVanteaVacunaCovid: (call) => {
    exigir(call.body, 'codigoCentro', 'codigoCentroEspejo', 'identificador', 'identificadorEspejo', 'idioma');
    return cancelar(call, call.body.identificador, call.body.identificadorEspejo);
  },

  setAceptarRechazarCitaPteConfirmar: ({ paciente, body }) => {
    exigir(body?.datosCita, 'datosCorreo', 'idCita', 'aceptar', 'solicitarNueva', 'observacionesRechazo');
    const { idCita, aceptar } = body.datosCita;
    const citas = citasDe(paciente);
    const cita = citas.hci.find((c) => c.idCita === idCita && c.citaPendienteConfirmar);
    if (!cita) throw new Refusal(500, 'La cita ya no está pendiente');
    citas.hci = aceptar
      ? citas.hci.map((c) => (c === cita ? { ...c, citaPendienteConfirmar: false, estado: 'Citado' } : c))
      : citas.hci.filter((c) => c !== cita);
    return null;
  },

  getInformacionBasicaCitacion: ({ paciente }) => informacionBasica(paciente),

  getInfoSoporteCitacion: () => ({
    videoconsultas: {
      email: 'videoconsultas@salud-orvania.example',
      telefono: '900000103',
      textoEs: 'De lunes a viernes, de 8:00 a 20:00',
      textoEu: 'Astelehenetik ostiralera, 8:00etatik 20:00etara',
    },
  }),

  setEnviarCorreoJustificanteCitaAP: (call) => {
    exigir(call.body?.datosCorreo, 'codigoCentro');
    correo(call);
  },
  setEnviarCorreoJustificanteCitaAE: correo,
};
