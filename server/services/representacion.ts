import { actuarPor, exigir, Refusal, type Call, type Service } from '../world/call';
import type { Paciente } from '../world/personas';
import { representanteEnVideoconsulta } from '../citacion/citas';
import { datosBasicos, sinDeclarar } from '../paciente/datos-basicos';

function representadoDe({ body, sesion: { titular }, world }: Call): Paciente {
  exigir(body, 'kelnuRepresentado');
  const id = titular.representa?.find((id) => world.paciente(id).datos.kelnu === body.kelnuRepresentado);
  if (!id) throw new Refusal(403, 'Prohibido', { detail: 'No representas a esta persona.' });
  return world.paciente(id);
}

export const representacionService: Service = {
  getDatosBasicosPacienteRepresentado: (call) => {
    const paciente = representadoDe(call);
    if (paciente.datos.menor16 === -1) throw new Refusal(403, 'Prohibido', { detail: 'Ya no representas a esta persona.' });
    if (sinDeclarar(call.sesion.titular).has(paciente.id)) throw new Refusal(403, 'Prohibido', { detail: 'Falta la declaración.' });
    actuarPor(paciente, call);
    return { ...datosBasicos(paciente, call), esRepresentado: true };
  },

  getDatosBasicosPacienteRepresentante: (call) => {
    actuarPor(call.sesion.titular, call);
    return datosBasicos(call.sesion.titular, call);
  },

  setDeclaracionRepresentacion: (call) => {
    sinDeclarar(call.sesion.titular).delete(representadoDe(call).id);
    return null;
  },

  setRepresentanteCitaVideoconsulta: representanteEnVideoconsulta,

  tiposRepresentacion: () => [
    { codigo: '1', descripcionEs: 'Padre', descripcionEu: 'Aita' },
    { codigo: '2', descripcionEs: 'Madre', descripcionEu: 'Ama' },
    { codigo: '3', descripcionEs: 'Curatela o guarda de hecho', descripcionEu: 'Kuratela edo egitezko zaintza' },
  ],

  subirSolicitudRepresentacion: ({ form, body }) => {
    exigir(body, 'kelnuRepresentado', 'tipoRepresentacion', 'idioma');
    if (!form?.files.length) throw new Refusal(409, 'Conflicto', { detail: 'Debes adjuntar al menos un documento.' });
    return null;
  },
};
