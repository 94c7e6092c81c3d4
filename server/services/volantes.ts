import { TipoCentro, type PeticionVolante } from '@core/api/documentos/volantes.records';
import type { Service } from '../world/call';
import { informe } from '../documentos/informe';
import { muestra } from '../paciente/muestra';
import { dia } from '../world/tiempo';

const volantes = (): PeticionVolante[] =>
  Array.from({ length: 8 }, (_, i) => ({
    idPrePeticion: `V-${i + 1}`,
    fecha: i === 5 ? null : dia(-2 - i * 13, 9, 30),
    centro: i % 3 ? 'CENTRO DE SALUD ORVALDE CENTRO' : 'HOSPITAL DE ORVALDE',
    motivo: 'Control anual',
    tipoCentro: i % 3 ? TipoCentro.AP : TipoCentro.AE,
  }));

export const volantesService: Service = {
  getPeticionesVolantes: ({ paciente }) => muestra(paciente, volantes(), 'centro', 'motivo'),
  getPeticionVolante: (call) => informe(call, 'Petición de análisis', ['Hemograma, glucosa, perfil lipídico.', 'Acude en ayunas.']),
};
