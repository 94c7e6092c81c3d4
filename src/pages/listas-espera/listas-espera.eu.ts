import type { Dictionary } from '@core/texts/i18n.service';

export const listasEspera: Dictionary = {
  'Al seleccionar "Continuar", se abrirá la página web de Salud Orvania para obtener información de demora media.':
    '"Jarraitu" hautatzean, Orvania Osasunaren webgunea irekiko da, batez besteko atzerapenari buruzko informazioa lortzeko.',
  'Consulta la fecha de entrada en lista de espera de intervenciones quirúrgicas, primeras consultas y algunas pruebas complementarias.':
    'Kontsultatu noiz sartu zinen ebakuntzen, lehen kontsulten eta zenbait proba osagarriren itxaron-zerrendan.',
  'Días aproximados de espera:': 'Gutxi gorabeherako itxaronaldia:',
  'El procedimiento que tienes pendiente de realizar no requiere la utilización de quirófano y por tanto no está vinculado a la lista de espera quirúrgica.':
    'Egiteke duzun prozedurak ez du ebakuntza-gelarik behar, eta, beraz, ez dago ebakuntzen itxaron-zerrendari lotuta.',
  'En estos momentos no consta ninguna solicitud de cirugía': 'Une honetan ez dago ebakuntza-eskaerarik',
  'En estos momentos no consta ninguna solicitud de consulta': 'Une honetan ez dago kontsulta-eskaerarik',
  'En estos momentos no consta ninguna solicitud de prueba complementaria en Atención Especializada':
    'Une honetan ez dago proba osagarrien eskaerarik Arreta Espezializatuan',
  'Fecha de entrada en la lista:': 'Zerrendan sartutako data:',
  'Fecha de la cita:': 'Hitzorduaren data:',
  'Listas de espera': 'Itxaron-zerrendak',
  'Listas espera': 'Itxaron-zerrendak',
  'Listas espera consultas': 'Kontsulten itxaron-zerrendak',
  'Listas espera pruebas complementarias': 'Proba osagarrien itxaron-zerrendak',
  'Listas espera quirúrgicas': 'Ebakuntzen itxaron-zerrendak',
  'No estás en ninguna lista de espera quirúrgica del Servicio Orvanio de Salud-Kerlatza.':
    'Ez zaude Kerlatza-Orvaniako Osasun Zerbitzuaren ebakuntzen itxaron-zerrenda batean ere.',
  'No se pudo recuperar tus listas de espera': 'Ezin izan dira zure itxaron-zerrendak eskuratu',
  'Por motivos clínicos que contraindican o desaconsejan temporalmente la intervención quirúrgica.':
    'Arrazoi klinikoengatik, ebakuntza kontraindikatuta dago edo ez da gomendatzen, aldi batez.',
  'Porque rechazaste la propuesta para la realización de la intervención quirúrgica en un centro alternativo.':
    'Ebakuntza beste zentro batean egiteko proposamena baztertu zenuelako.',
  'Porque rechazaste, sin motivo justificado, la fecha que se te propuso para la realización de la intervención quirúrgica.':
    'Ebakuntzarako proposatu zizuten data baztertu zenuelako, arrazoi justifikaturik gabe.',
  'Puedes acceder al formulario de sugerencias, agradecimientos y reclamaciones':
    'Iradokizunen, eskerren eta erreklamazioen inprimakian sar zaitezke',
  'Puedes consultar la demora media en relación al número de pacientes en lista':
    'Batez besteko atzerapena kontsulta dezakezu, zerrendan dagoen paziente kopuruaren arabera',
  'Si no aparece la información esperada en las listas quirúrgicas, puede ser debido a diferentes motivos':
    'Ebakuntzen zerrendetan espero zenuen informazioa agertzen ez bada, hainbat arrazoi egon daitezke',
  'Situación Listas': 'Zerrenden egoera',
  'Tu especialista ha indicado que se te cite a partir del:': 'Zure espezialistak adierazi du hitzordua data honetatik aurrera emateko:',
};
