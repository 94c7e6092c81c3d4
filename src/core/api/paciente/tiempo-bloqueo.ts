/*
 * Builds the translated sentence that tells a blocked user the reason or the time left. When the
 * message leads on to the reactivation page, a code found in the table gives its fixed text;
 * otherwise the value is read as seconds and worked into a sentence. Nothing is stored: language
 * and texts are read on each call, so a string that a caller keeps does not follow a later change
 * of language.
 */
import type { I18nService } from '../../texts/i18n.service';
import { translationMarker } from '../../texts/translation-marker';

/** Blocks that do not end after a time. The server sends one of these codes instead of the seconds. */
const SIN_PLAZO: Readonly<Record<string, string>> = {
  '0': translationMarker(
    'Tu usuario se ha desactivado ya que has superado el número máximo de intentos. En la siguiente página puedes reactivarlo tras verificar tu identidad.',
  ),
  '-1': translationMarker('Tu usuario se ha desactivado. En la siguiente página puedes reactivarlo tras verificar tu identidad.'),
  '-2': translationMarker(
    'Tu contraseña está bloqueada debido a que su uso estaba asociado a tus representantes (padre/madre/tutor legal). En la siguiente página puedes reactivarla tras verificar tu identidad.',
  ),
  '-3': translationMarker(
    'Tu usuario está bloqueado porque está pendiente de renovar la acreditación. Para desbloquearlo, acude a tu Centro de Salud con tu DNI o documento oficial que acredite tu identidad. También puedes hacerlo accediendo con Certificado/DNI electrónico o Cl@ve desde la web  de Velmora y generando una nueva contraseña',
  ),
};

export function msgTiempoBloqueo(tiempoBloqueo: number, conRedireccion: boolean, i18n: Pick<I18nService, 'instant' | 'getCurrentLanguage'>): string {
  const t = (text: string) => i18n.instant(text);
  // `in` compares the number as a string key, so -1 finds '-1'. This comes before the division,
  // which would treat a code as a duration.
  if (conRedireccion && tiempoBloqueo in SIN_PLAZO) return t(SIN_PLAZO[tiempoBloqueo]);

  // Rounds down: 150 seconds gives 2 minutes, and 59 gives 0, which selects the text for less than
  // a minute.
  const minutos = Math.floor(tiempoBloqueo / 60);
  const plazo = () => {
    if (minutos < 1) return t('Queda menos de 1 minuto');
    // In Basque, the number comes first.
    return i18n.getCurrentLanguage() === 'eu' ? `${minutos} ${t('minutos')} ${t('Quedan')}` : `${t('Quedan')} ${minutos} ${t('minutos')}`;
  };
  const mensaje = `${t('Tu usuario está bloqueado.')} ${plazo()} ${t('para poder desbloquearlo.')}`;
  return conRedireccion ? `${mensaje} ${t('Pasado este tiempo, en la siguiente página puedes reactivarlo tras verificar tu identidad.')}` : mensaje;
}
