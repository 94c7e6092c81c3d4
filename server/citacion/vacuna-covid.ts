import type { AgendaVacunaCovid, FranjaVacunaCovid, InfoCitaVacunaCovid } from '@core/api/citas/citas-solicitud-vacuna-covid.records';
import type { Paciente } from '../world/personas';
import { dia } from '../world/tiempo';

interface Sitio {
  localidad: string;
  emplazamiento: string;
  codigoCentro: string;
}
const NORTE: Sitio = { localidad: 'Orvalde', emplazamiento: 'Pabellón Norte', codigoCentro: '3002' };
const TILOS: Sitio = { localidad: 'Orvalde', emplazamiento: 'Polideportivo Los Tilos', codigoCentro: '3004' };
const MONTARBE: Sitio = { localidad: 'Montarbe', emplazamiento: 'Centro de Salud Montarbe', codigoCentro: '3005' };

const franja = (
  sitio: Sitio,
  dias: number,
  [desde, hasta]: [number, number],
  tipoVacuna: string,
  segunda?: FranjaVacunaCovid,
): FranjaVacunaCovid => ({
  fecha: dia(dias),
  horaInicio: dia(dias, desde),
  horaFin: dia(dias, hasta),
  codigoActo: 'VAC',
  codigoAgenda: `VAC${sitio.codigoCentro}${desde}${hasta}`,
  codigoCentro: sitio.codigoCentro,
  tipoVacuna,
  agenda: `Vacunación ${sitio.emplazamiento}`,
  localidad: sitio.localidad,
  emplazamiento: sitio.emplazamiento,
  avisoCriteriosClinicosNumeroDosisEs: 'El número de dosis depende de tu edad y de si has pasado la enfermedad.',
  avisoCriteriosClinicosNumeroDosisEu: 'Dosi kopurua zure adinaren eta gaixotasuna izan duzunaren araberakoa da.',
  agendaEspejo: segunda ?? null,
});

const lugar = ({ localidad, emplazamiento }: Sitio, ...dias: FranjaVacunaCovid[]): AgendaVacunaCovid => ({ localidad, emplazamiento, dias });

/** Two vaccines in three places: two linked doses, or one. On one day, two bands of the same act overlap. */
const dosVacunas = (): AgendaVacunaCovid[] => [
  lugar(
    NORTE,
    franja(NORTE, 2, [9, 13], 'Vacuna Norte', franja(TILOS, 30, [9, 13], 'Vacuna Norte')),
    franja(NORTE, 2, [9, 11], 'Vacuna Norte', franja(MONTARBE, 35, [9, 13], 'Vacuna Norte')),
    franja(NORTE, 2, [15, 19], 'Vacuna Norte', franja(NORTE, 30, [15, 19], 'Vacuna Norte')),
    franja(NORTE, 3, [9, 13], 'Vacuna Norte'),
  ),
  lugar(TILOS, franja(TILOS, 4, [9, 13], 'Vacuna Norte', franja(TILOS, 32, [9, 13], 'Vacuna Norte')), franja(TILOS, 5, [9, 13], 'Vacuna Sur')),
  lugar(MONTARBE, franja(MONTARBE, 6, [10, 14], 'Vacuna Norte')),
];

const unaDosis = (): AgendaVacunaCovid[] => [lugar(TILOS, franja(TILOS, 2, [9, 13], 'Vacuna Norte'), franja(TILOS, 33, [9, 13], 'Vacuna Norte'))];

export function infoVacunaCovid({ id, datos }: Paciente): InfoCitaVacunaCovid {
  const telefono = '900000102,900000105';
  if (id === 'pocas' || id === 'hostil') {
    const ataque = id === 'hostil' ? '<script>window.pwned = true</script><img src=x onerror="window.pwned = true">' : '';
    return {
      puedeCitar: false,
      telefono,
      mensajeNoPuedeCitarEs: `Todavía <b>no puedes pedir cita</b>: han pasado menos de cinco meses desde tu última dosis.${ataque}`,
      mensajeNoPuedeCitarEu:
        id === 'hostil' ? '' : 'Oraindik <b>ezin duzu hitzordurik eskatu</b>: bost hilabete baino gutxiago igaro dira azken dositik.',
    };
  }
  const esMenor = !!datos.menorPediatria;
  const conEleccion = id === 'completa' || id === 'debil';
  return {
    puedeCitar: true,
    telefono,
    esMenor,
    dosisRefuerzo: id === 'euskera',
    agendas: conEleccion ? dosVacunas() : unaDosis(),
    ...(conEleccion && {
      tiposVacunas: ['Vacuna Norte', 'Vacuna Sur'],
      vacunaMostrarConsentimiento: 'VACUNA SUR',
      mensajeConsentimientoEs: '<p>He leído la información sobre la <b>Vacuna Sur</b> y acepto que me la pongan.</p>',
      mensajeConsentimientoEu: '<p><b>Vacuna Sur</b> txertoari buruzko informazioa irakurri dut, eta hura jartzea onartzen dut.</p>',
      mensajeVacunaRecomendadaEs: 'Para tu edad recomendamos la <b>Vacuna Norte</b>.',
      mensajeVacunaRecomendadaEu: 'Zure adinerako <b>Vacuna Norte</b> gomendatzen dugu.',
    }),
    ...(id === 'completa' && {
      mensajeInicioEs: 'Si has tenido COVID-19 en los últimos cinco meses, espera para pedir cita.',
      mensajeInicioEu: 'Azken bost hilabeteetan COVID-19a izan baduzu, itxaron hitzordua eskatzeko.',
      avisoCriterioClinicosMargenDosisEs: 'Entre la primera y la segunda dosis deben pasar al menos 21 días.',
      avisoCriterioClinicosMargenDosisEu: 'Lehen eta bigarren dosiaren artean gutxienez 21 egun igaro behar dira.',
    }),
  };
}
