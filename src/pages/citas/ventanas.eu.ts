import type { Dictionary } from '@core/texts/i18n.service';

/** Texts of the windows that open over the page. */
export const ventanas: Dictionary = {
  '(No acudir al C.Salud)': '(Ez joan osasun-zentrora)',
  ACEPTAS: 'ONARTZEN DUZULA.',
  'ATENCIÓN: Si cancelas la cita para la vacuna del COVID-19, se te cancelarán las dos citas.':
    'KONTUZ: COVID-19aren txertorako hitzordua baliogabetzen baduzu, bi hitzorduak baliogabetuko zaizkizu.',
  'Anulando...': 'Baliogabetzen...',
  'Anular Cita': 'Baliogabetu hitzordua',
  'Anular Citas': 'Baliogabetu hitzorduak',
  'Anular cita': 'Baliogabetu hitzordua',
  'Anular citas': 'Baliogabetu hitzorduak',
  'Causa que justifica tu ausencia': 'Ez joatea justifikatzen duen arrazoia',
  'Cita no presencial': 'Urrutiko hitzordua',
  'Cita no presencial. No tienes que acudir al Centro de Salud': 'Urrutiko hitzordua. Ez duzu osasun-zentrora joan behar',
  'Comunicación de ausencia a cita': 'Hitzordura ez joatearen jakinarazpena',
  'Condiciones gestión de listas de espera': 'Itxaron-zerrenden kudeaketaren baldintzak',
  'Confirmación de cita': 'Hitzorduaren baieztapena',
  Confirmar: 'Baieztatu',
  'Confirmar Cita': 'Baieztatu hitzordua',
  'Consulta las condiciones para': 'Begiratu zein diren baldintzak',
  'Correo enviado correctamente': 'Mezua ondo bidali da',
  'Cumplimiento de deber inexcusable de carácter personal': 'Norberaren nahitaezko betebehar bat betetzea',
  'Debes introducir un motivo': 'Arrazoi bat idatzi behar duzu',
  'Debes seleccionar una opción': 'Aukera bat hautatu behar duzu',
  'Describe el motivo': 'Azaldu arrazoia',
  'Enviando confirmación...': 'Baieztapena bidaltzen...',
  'Enviando justificante al correo...': 'Egiaztagiria posta elektronikora bidaltzen...',
  'Enviar email': 'Bidali mezua',
  'Envío de solicitud': 'Eskaera bidaltzea',
  'Esta cita está pendiente de confirmar. Si por algún motivo no puedes acudir a la cita, puedes rechazarla indicando si quieres que te citen otro día.':
    'Hitzordu hau baieztatzeke dago. Arrazoiren bategatik ezin bazara joan, baztertu egin dezakezu, eta beste egun baterako hitzordua nahi duzun adierazi.',
  'Esta solicitud no generará cambios inmediatamente.': 'Eskaera honek ez du berehalako aldaketarik ekarriko.',
  'Exámenes por estudios oficiales': 'Ikasketa ofizialetako azterketak',
  'Fallecimiento o enfermedad grave de familiar hasta 2º grado afinidad/consaguinidad':
    'Bigarren mailarainoko senide baten heriotza edo gaixotasun larria (ezkontza- nahiz odol-ahaidetasuna)',
  'Formatos permitidos: doc(x), rtf, odt, pdf, jp(e)g, png, tif. Límite de tamaño: 7MB.':
    'Onartutako formatuak: doc(x), rtf, odt, pdf, jp(e)g, png, tif. Gehieneko tamaina: 7 MB.',
  'Fuerza mayor': 'Ezinbesteko arrazoia',
  'Ha habido un problema al obtener el justificante. Inténtalo más tarde.': 'Arazo bat izan da egiaztagiria lortzean. Saiatu berriro geroago.',
  'Has indicado que deseas ser citado nuevamente': 'Beste hitzordu bat nahi duzula adierazi duzu',
  'Has solicitado que NO se te vuelva a citar.': 'Beste hitzordurik EZ ematea eskatu duzu.',
  'Información de tu cita': 'Zure hitzorduaren informazioa',
  'Justificante cita': 'Hitzorduaren egiaztagiria',
  'La documentación proporcionada será revisada por los Servicios de Admisión para confirmar su validez.':
    'Aurkeztu duzun dokumentazioa Onarpen Zerbitzuek aztertuko dute, baliozkoa dela egiaztatzeko.',
  'La documentación que aportes para justificar la ausencia a la cita, será evaluada por los Servicios de Admisión para verificar su correspondencia con los motivos dados (artículo 6.4 del Decreto 41/2012, de 17 de abril).':
    'Hitzordura ez joatea justifikatzeko ematen duzun dokumentazioa Onarpen Zerbitzuek ebaluatuko dute, emandako arrazoiekin bat datorrela egiaztatzeko (apirilaren 17ko 41/2012 Dekretuaren 6.4 artikulua).',
  'Mantener cita': 'Mantendu hitzordua',
  'Mantener citas': 'Mantendu hitzorduak',
  Matrimonio: 'Ezkontza',
  'Nacimiento de hijo/a, adopción o acogimiento de menor': 'Seme-alaba baten jaiotza, adopzioa edo adingabe baten harrera',
  'No se pudo anular la cita. Inténtalo más tarde.': 'Ezin izan da hitzordua baliogabetu. Saiatu berriro geroago.',
  'No se pudo anular las citas para la vacuna del COVID-19. Inténtalo más tarde.':
    'Ezin izan dira COVID-19aren txertorako hitzorduak baliogabetu. Saiatu berriro geroago.',
  'No se pudo enviar el correo. Inténtalo más tarde.': 'Ezin izan da mezua bidali. Saiatu berriro geroago.',
  'No se pudo enviar la confirmación de la cita. Inténtalo más tarde.': 'Ezin izan da hitzorduaren baieztapena bidali. Saiatu berriro geroago.',
  'Normativa para la cancelación de citas de Atención Especializada': 'Arreta Espezializatuko hitzorduak baliogabetzeko araudia',
  'Normativa para la justificación de ausencias a citas de Atención Especializada':
    'Arreta Espezializatuko hitzorduetara ez joatea justifikatzeko araudia',
  'Observaciones (máximo 60 caracteres)': 'Oharrak (gehienez 60 karaktere)',
  'Puedes enviar el justificante al correo electrónico asociado a tu usuario, o pulsar en "Ver" para visualizar o descargar el justificante:':
    'Egiaztagiria zure erabiltzaileari lotutako posta elektronikora bidal dezakezu, edo "Ikusi" sakatu egiaztagiria ikusteko edo deskargatzeko:',
  RECHAZAS: 'BAZTERTZEN DUZULA.',
  Rechazar: 'Baztertu',
  'Rechazar cita': 'Baztertu hitzordua',
  'Recibirás una copia de la solicitud en tu correo electrónico.': 'Eskaeraren kopia bat jasoko duzu zure posta elektronikoan.',
  'Selecciona una opción': 'Hautatu aukera bat',
  'Si pulsas en': 'Kontuan izan:',
  'Si se dan las condiciones establecidas en la normativa para la cancelación de citas de Atención Especializada, ¿deseas que te vuelvan a citar?':
    'Arreta Espezializatuko hitzorduak baliogabetzeko araudian ezarritako baldintzak betetzen badira, beste hitzordu bat nahi duzu?',
  'Sí, volver a citar': 'Bai, eman beste hitzordu bat',
  'Vas a confirmar que': 'Baieztatzera zoaz hitzordua',
  'cancelar una cita con anterioridad': 'hitzordu bat aldez aurretik baliogabetzeko',
  'la cita.': 'hitzordua.',
  'o justificar la ausencia a una cita de Atención Especializada a la que no has acudido.':
    'edo Arreta Espezializatuko hitzordu batera ez joana justifikatzeko.',
  'y has aportado las siguientes observaciones:': 'eta ohar hauek eman dituzu:',
  '¿Deseas que te vuelvan a citar?': 'Beste hitzordu bat nahi duzu?',
  ', la acción no se podrá deshacer.': ' sakatzen baduzu, ezin izango da ekintza desegin.',
};
