import type { InfoCitaPrevia } from '@core/api/citas/citas.records';
import type { Paciente } from '../world/personas';

/** What the app must know before a booking. */
export function informacionBasica({ id, datos, avisos }: Paciente): InfoCitaPrevia {
  const bloqueada = id === 'pocas';
  const esMenor = !!datos.menorPediatria;
  return {
    citaPorInternetEsPosible: { puedePedirCitaPorInternet: !bloqueada, informacionError: bloqueada ? 'Bloqueo' : '' },
    profesionalesPaciente: {
      medico: esMenor ? 'Irati Zubeldi Cano' : 'Aurora Villalta Ros',
      enfermera: 'Jon Etxalde Mora',
      trabajadorSocial: 'Nerea Olazar Vidal',
    },
    centroSalud:
      id === 'vacia'
        ? null
        : {
            codigo: '3001',
            descripcion: 'CENTRO DE SALUD ORVALDE CENTRO',
            telefonoCitacion: '900000101',
            email: 'orvalde.centro@salud-orvania.example',
            nombreZonaBasica: 'ORVALDE',
          },
    email: (avisos ?? datos).email ?? '',
    mensajeBloqueoEs: bloqueada ? 'Tu centro de salud da las citas por teléfono durante esta semana.' : '',
    mensajeBloqueoEu: bloqueada ? 'Zure osasun-zentroak telefonoz ematen ditu hitzorduak aste honetan.' : '',
    avisoPrevioMenor: {
      mostrarAviso: esMenor,
      mensajeMenorEs: 'Vas a pedir cita para una persona <b>menor de edad</b>. Debe acudir acompañada.',
      mensajeMenorEu: '<b>Adingabe</b> batentzat ari zara hitzordua eskatzen. Norbaitekin joan behar du.',
    },
    avisoPrevioCovid: {
      mostrarAviso: id === 'completa',
      mensajeCovidEs: 'Si tienes tos, fiebre o dificultad para respirar, llama antes de acudir al centro.',
      mensajeCovidEu: 'Eztula, sukarra edo arnasa hartzeko zailtasuna baduzu, deitu zentrora joan aurretik.',
      enlaceCovidEs: 'https://www.salud-orvania.example/covid',
      enlaceCovidEu: 'https://www.salud-orvania.example/eu/covid',
    },
  };
}
