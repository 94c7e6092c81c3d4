/*
 * Serves the definitions of a patient's measurements and stores contact settings. The settings go
 * to the titular of the session, not to the patient of the call, and saving them sets revisaDatos
 * to 0.
 */
import { exigir, type Service } from '../world/call';
import { definiciones } from '../paciente/mediciones';

export const configuracionUsuarioService: Service = {
  getObtenerDatosTelemonitorizacionPaciente: ({ paciente }) => ({ dgps: definiciones(paciente) }),

  setDatosConfiguracion: ({ body, sesion: { titular } }) => {
    exigir(body?.datosConfiguracion, 'kelnuRepresentante', 'kelnuRepresentado', 'telefono1', 'email1');
    exigir(body, 'revisaDatos');
    const { telefono1, email1 } = body.datosConfiguracion;
    titular.avisos = { telefono: telefono1, email: email1 };
    titular.datos.revisaDatos = 0;
    return null;
  },
};
