import type { Service } from '../call';
import { definiciones } from '../mediciones';

export const configuracionUsuarioService: Service = {
  getObtenerDatosTelemonitorizacionPaciente: ({ paciente }) => ({ dgps: definiciones(paciente) }),
};
