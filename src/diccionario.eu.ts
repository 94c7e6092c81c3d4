import type { Dictionary } from '@core/texts/i18n.service';
import { device } from '@core/device/device.eu';
import { core } from '@core/texts/core.eu';
import { anticoagulacion } from '@pages/anticoagulacion/anticoagulacion.eu';
import { automediciones } from '@pages/automediciones/automediciones.eu';
import { citas } from '@pages/citas/citas.eu';
import { solicitud } from '@pages/citas/solicitud.eu';
import { comunicacion } from '@pages/comunicacion/comunicacion.eu';
import { copago } from '@pages/copago/copago.eu';
import { coronavirus } from '@pages/coronavirus/coronavirus.eu';
import { donacion } from '@pages/donacion/donacion.eu';
import { embarazo } from '@pages/embarazo/embarazo.eu';
import { faqs } from '@pages/faqs/faqs.eu';
import { formularios } from '@pages/formularios/formularios.eu';
import { informacion } from '@pages/informacion/informacion.eu';
import { privacidad } from '@pages/informacion/privacidad.eu';
import { informes } from '@pages/informes/informes.eu';
import { inicio } from '@pages/inicio/inicio.eu';
import { listasEspera } from '@pages/listas-espera/listas-espera.eu';
import { login } from '@pages/login/login.eu';
import { notificaciones } from '@pages/notificaciones/notificaciones.eu';
import { otrasApps } from '@shared/otras-apps/otras-apps.eu';
import { tour } from '@pages/tour/tour.eu';
import { tratamientos } from '@pages/tratamientos/tratamientos.eu';
import { usuario } from '@pages/usuario/usuario.eu';
import { vacunas } from '@pages/vacunas/vacunas.eu';
import { verificar } from '@pages/verificar/verificar.eu';
import { videoconsultas } from '@pages/videoconsultas/videoconsultas.eu';
import { voluntades } from '@pages/voluntades/voluntades.eu';
import { shared } from '@shared/shared.eu';
import { shell } from '@shell/shell.eu';

/** The whole Basque dictionary: each feature brings its own texts, from its own folder. */
export const diccionario: Dictionary = {
  ...core,
  ...device,
  ...shell,
  ...inicio,
  ...anticoagulacion,
  ...automediciones,
  ...citas,
  ...solicitud,
  ...informes,
  ...notificaciones,
  ...tratamientos,
  ...usuario,
  ...vacunas,
  ...embarazo,
  ...voluntades,
  ...listasEspera,
  ...login,
  ...copago,
  ...coronavirus,
  ...verificar,
  ...videoconsultas,
  ...comunicacion,
  ...donacion,
  ...otrasApps,
  ...formularios,
  ...faqs,
  ...tour,
  ...informacion,
  ...privacidad,
  ...shared,
};
