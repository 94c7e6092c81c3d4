import { core } from '../../texts/core.eu';
import { representadoVM } from './representado-vm';
import { msgTiempoBloqueo } from './tiempo-bloqueo';

const castellano = { instant: (text: string) => text, getCurrentLanguage: () => 'es' as const };
const euskera = { instant: (text: string) => core[text], getCurrentLanguage: () => 'eu' as const };

describe('the text for a blocked user', () => {
  // Below 60 seconds, 0 included, the text says less than a minute; 600 seconds become 10 minutes.
  // The case with -1 and a link is about a deactivated user.
  it.each([
    [59, false, castellano, 'Tu usuario está bloqueado. Queda menos de 1 minuto para poder desbloquearlo.'],
    [0, false, castellano, 'Tu usuario está bloqueado. Queda menos de 1 minuto para poder desbloquearlo.'],
    [600, false, castellano, 'Tu usuario está bloqueado. Quedan 10 minutos para poder desbloquearlo.'],
    [600, false, euskera, 'Zure erabiltzailea blokeatuta dago. 10 minutu gelditzen dira desblokeatu ahal izateko.'],
    [-1, true, castellano, 'Tu usuario se ha desactivado. En la siguiente página puedes reactivarlo tras verificar tu identidad.'],
  ])('%i seconds, with a link to the next page: %s', (segundos, conRedireccion, i18n, mensaje) => {
    expect(msgTiempoBloqueo(segundos, conRedireccion, i18n)).toBe(mensaje);
  });
});

describe('a represented person', () => {
  const mia = { kelnu: '1', nombre: 'Mia', apellido1: 'Luna', apellido2: 'Arrieta', genero: 'M', tipoRepresentacion: 2 };

  // Only -1 hides the button. Zero and a missing number both give no text.
  it.each([
    [12, true, 'En los próximos 12 días, Mia cumplirá 16 años y dejará de estar representado/a.'],
    [-1, false, 'Mia ha dejado de estar representado/a y tiene pendiente renovar la acreditación.'],
    [0, true, ''],
    [undefined, true, ''],
  ])('%s days before their sixteenth birthday', (numDiasMenor16, mostrarBoton, textoBloqueo16) => {
    // Type 2 with gender "M" gives "Hija", the person's own relation to the one who represents
    // them.
    expect(representadoVM({ ...mia, numDiasMenor16 }, castellano)).toMatchObject({ mostrarBoton, textoBloqueo16, textoTipoRepresentacion: 'Hija' });
  });

  it('is a year older from midnight of the birthday in Madrid', () => {
    // Madrid is two hours ahead of UTC in May, so this is 23:59 on the 13th, and one minute later
    // the birthday begins.
    vi.useFakeTimers({ now: new Date('2026-05-13T21:59:00Z') });
    // A function, so that the age is worked out again after the clock moves.
    const edad = () => representadoVM({ ...mia, fechaNacimiento: Date.parse('2017-05-14T00:00+02:00') }, castellano).edad;
    expect(edad()).toBe(8);
    vi.setSystemTime(new Date('2026-05-13T22:00:00Z'));
    expect(edad()).toBe(9);
    vi.useRealTimers();
  });
});
