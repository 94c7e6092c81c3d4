import type { Service } from '../world/call';
import { analiticasHEMVAService } from './analiticas-hemva';
import { buzonAvisosService } from './buzon-avisos';
import { centrosSanitariosService } from './centros-sanitarios';
import { citacionService } from './citacion';
import { configuracionUsuarioService } from './configuracion-usuario';
import { copagoService } from './copago';
import { covid19Service } from './covid19';
import { datosDemograficosService } from './datos-demograficos';
import { datosGeograficosService } from './datos-geograficos';
import { documentosEnlacesService } from './documentos-enlaces';
import { documentosVLMService } from './documentos-vlm';
import { embarazoService } from './embarazo';
import { enlacesInteresService } from './enlaces-interes';
import { errorService } from './errors';
import { eventosService } from './eventos';
import { formulariosService } from './formularios';
import { gestionTomasService } from './gestion-tomas';
import { hojaTratamientoService } from './hoja-tratamiento';
import { incapacidadTemporalService } from './incapacidad-temporal';
import { informesService } from './informes';
import { informesWebService } from './informes-web';
import { listasEsperaService } from './listas-espera';
import { loginService } from './login';
import { notificacionesPushService } from './notificaciones-push';
import { propuestaImagenesService } from './propuesta-imagenes';
import { reclamacionesService } from './reclamaciones';
import { representacionService } from './representacion';
import { vacunasService } from './vacunas';
import { videoconsultasService } from './videoconsultas';
import { volantesService } from './volantes';
import { voluntadesService } from './voluntades';

/** Every service of the health service, by the name in its address. */
export const services: Readonly<Record<string, Service>> = {
  'AnaliticasHEMVAService.svc': analiticasHEMVAService,
  'BuzonAvisosService.svc': buzonAvisosService,
  'CentrosSanitariosService.svc': centrosSanitariosService,
  'CitacionService.svc': citacionService,
  'ConfiguracionUsuarioService.svc': configuracionUsuarioService,
  'CopagoService.svc': copagoService,
  'Covid19Service.svc': covid19Service,
  'DatosDemograficosService.svc': datosDemograficosService,
  'DatosGeograficosService.svc': datosGeograficosService,
  'DocumentosEnlacesService.svc': documentosEnlacesService,
  'DocumentosVLMService.svc': documentosVLMService,
  'EmbarazoService.svc': embarazoService,
  'EnlacesInteresService.svc': enlacesInteresService,
  'ErrorService.svc': errorService,
  'EventosService.svc': eventosService,
  'FormulariosService.svc': formulariosService,
  'GestionTomasService.svc': gestionTomasService,
  'HojaTratamientoService.svc': hojaTratamientoService,
  'IncapacidadTemporalService.svc': incapacidadTemporalService,
  'InformesService.svc': informesService,
  'InformesWebService.svc': informesWebService,
  'ListasEsperaService.svc': listasEsperaService,
  'LoginService.svc': loginService,
  'NotificacionesPushService.svc': notificacionesPushService,
  'PropuestaImagenesService.svc': propuestaImagenesService,
  'ReclamacionesService.svc': reclamacionesService,
  'RepresentacionService.svc': representacionService,
  'VacunasService.svc': vacunasService,
  'VideoconsultasService.svc': videoconsultasService,
  'VolantesService.svc': volantesService,
  'VoluntadesService.svc': voluntadesService,
};
