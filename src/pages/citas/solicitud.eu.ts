import type { Dictionary } from '@core/texts/i18n.service';
import { reserva } from './reserva/reserva.eu';
import { solicitudCita } from './solicitud/solicitud-cita.eu';
import { vacuna } from './vacuna/vacuna.eu';

export const solicitud: Dictionary = {
  ...reserva,
  ...solicitudCita,
  ...vacuna,
  'Cita previa vacuna COVID-19': 'COVID-19 txertoaren aurretiko hitzordua',
  'Cita vacuna COVID-19': 'COVID-19 txertorako hitzordua',
  'Pedir Cita': 'Eskatu hitzordua',
  'Pedir cita previa': 'Eskatu aurretiko hitzordua',
};
