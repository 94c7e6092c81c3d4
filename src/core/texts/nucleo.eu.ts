/*
 * Holds a short table of Basque texts under their Spanish keys, for general buttons and for
 * messages about the start, the session and access to video consultations.
 */
import type { Diccionario } from './i18n.service';

/**
 * Each key here is also in core.eu.ts with the same Basque text, so a change of wording has to be
 * made in both tables to keep them equal. The match is exact: ' seg para que expire la sesión!'
 * needs its leading space, and 'Sí' its accent. 'Llevas' and 'mins sin actividad. ¿Quieres salir?'
 * are parts of one sentence around a number, so neither translation can be judged alone.
 */
export const nucleo: Diccionario = {
  ' seg para que expire la sesión!': ' segundo saioa iraungitzeko!',
  Aceptar: 'Onartu',
  AVISO: 'OHARRA',
  'Aviso de seguridad': 'Segurtasun-oharra',
  Castellano: 'Castellano',
  Cerrar: 'Itxi',
  'En estos momentos no se permite acceder a la videoconsulta desde un navegador Web.':
    'Une honetan ezin da bideokontsultara sartu web-nabigatzaile batetik.',
  Euskera: 'Euskera',
  'La sesión no es válida o ha caducado. Vuelve a entrar de nuevo a la aplicación.':
    'Saioa ez da baliozkoa edo iraungi egin da. Sartu berriro aplikaziora.',
  'La solicitud no es segura, debe ser de tipo https.': 'Eskaera ez da segurua, https motakoa izan behar du.',
  Llevas: 'Badaramatzazu',
  'mins sin actividad. ¿Quieres salir?': 'minutu jarduerarik gabe. Irten nahi duzu?',
  No: 'Ez',
  'No se ha podido cerrar correctamente la sesión. Cierra el navegador para salir.':
    'Ezin izan da saioa behar bezala itxi. Itxi nabigatzailea irteteko.',
  'No se ha podido iniciar la aplicación. Inténtalo más tarde.': 'Ezin izan da aplikazioa abiarazi. Saiatu berriro geroago.',
  'No se permite acceder a una videoconsulta con el nivel de acceso configurado a tu usuario.':
    'Zure erabiltzaileak duen sarbide-mailarekin ezin da bideokontsulta batera sartu.',
  'No se permite acceder a una videoconsulta con la credencial KELNU + Fecha de nacimiento. Inicia sesión de nuevo con otra credencial.':
    'KELNU + Jaiotze-data kredentzialarekin ezin da bideokontsulta batera sartu. Hasi saioa berriro beste kredentzial batekin.',
  'No se pudo completar la solicitud. Inténtalo más tarde.': 'Ezin izan da eskaera osatu. Saiatu berriro geroago.',
  'Se ha detectado una sesión activa con tu usuario. Si no has entrado a tu Velmora en los últimos minutos, por seguridad te recomendamos que cambies las contraseñas de tus credenciales Cl@ve y KELNU + Contraseña.':
    'Zure erabiltzailearekin saio aktibo bat hauteman da. Azken minutuetan zure Velmoran sartu ez bazara, segurtasunagatik Cl@ve eta KELNU + Pasahitza kredentzialen pasahitzak aldatzea gomendatzen dizugu.',
  Sí: 'Bai',
  Velmora: 'Velmora',
};
