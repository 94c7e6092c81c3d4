import type { Diccionario } from '@core/texts/i18n.service';
import { solicitudCita } from './solicitud/solicitud-cita.eu';

export const solicitud: Diccionario = {
  ...solicitudCita,
  'Cita previa vacuna COVID-19': 'COVID-19 txertoaren aurretiko hitzordua',
  'Cita vacuna COVID-19': 'COVID-19 txertorako hitzordua',
  'Pedir Cita': 'Eskatu hitzordua',
  'Pedir cita previa': 'Eskatu aurretiko hitzordua',
};
