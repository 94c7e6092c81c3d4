import type { Service } from '../world/call';
import { informe } from '../documentos/informe';
import { muestra } from '../paciente/muestra';
import { dia } from '../world/tiempo';

const deOtros = () => [
  { nombre: 'MATILDE OLMEDO SANZ', nRegistro: 20417, fecha: dia(-800) },
  { nombre: 'TOMÁS FERRÁN RIVAS', nRegistro: 'VA-20981', fecha: dia(-300) },
];

export const voluntadesService: Service = {
  getDatosVoluntades: ({ paciente }) => {
    const { nombre, apellido1, apellido2 } = paciente.datos;
    const propia = { nombre: `${nombre} ${apellido1} ${apellido2}`.toUpperCase(), nRegistro: 'VA-30125', fecha: dia(-420) };
    return {
      personal: muestra(paciente, [propia], 'nombre')[0] ?? null,
      representados: paciente.id === 'completa' || paciente.id === 'hostil' ? muestra(paciente, deOtros(), 'nombre') : [],
    };
  },
  getDocumentoVoluntades: (call) => informe(call, 'Documento de voluntades anticipadas', [call.query.get('nRegistro') ?? 'Documento personal'], 4),
};
