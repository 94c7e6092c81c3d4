import { TipoListaEspera, type ListaEspera } from '@core/api/salud/listas-espera.records';
import type { Service } from '../world/call';
import { muestra } from '../paciente/muestra';
import { dia } from '../world/tiempo';

const espera = (tipo: TipoListaEspera, tituloCastellano: string, tituloEuskera: string, datos: Partial<ListaEspera> = {}): ListaEspera => ({
  kelnu: null,
  diasEspera: null,
  fechaCita: null,
  fechaEntrada: null,
  tipo,
  tipoDetalle: 0,
  tituloCastellano,
  tituloEuskera,
  ...datos,
});

const esperas = (): ListaEspera[] => [
  espera(TipoListaEspera.quirurgica, 'Cirugía de cataratas', 'Kataraten kirurgia', { fechaEntrada: dia(-48), diasEspera: 65 }),
  espera(TipoListaEspera.primeraConsultaPreferente, 'Primera consulta de dermatología', 'Dermatologiako lehen kontsulta', {
    fechaEntrada: dia(-9),
    fechaCita: dia(11, 12, 30),
  }),
  espera(TipoListaEspera.primeraConsultaOrdinaria, 'Primera consulta de traumatología', 'Traumatologiako lehen kontsulta', {
    fechaEntrada: dia(-30),
    fechaAPartirDe: dia(60),
    diasEspera: 90,
  }),
  espera(TipoListaEspera.pruebasComplementariasPreferente, 'Ecografía abdominal', 'Abdomeneko ekografia', { fechaEntrada: dia(-14), diasEspera: 20 }),
  espera(TipoListaEspera.pruebasComplementariasOrdinaria, 'Resonancia de rodilla', 'Belauneko erresonantzia', { fechaEntrada: dia(-70) }),
];

export const listasEsperaService: Service = {
  getAllListasEspera: ({ paciente }) => muestra(paciente, esperas(), 'tituloCastellano', 'tituloEuskera'),
  getInfoListasEspera: () => ({
    urlSaludEs: 'https://www.salud-orvania.example/es/listas-espera',
    urlSaludEu: 'https://www.salud-orvania.example/eu/itxaron-zerrendak',
  }),
};
