/*
 * Checks which entries `menuUsuario` returns for typical users, and in what order; permissions
 * play no part here, because the function only attaches them to the entries.
 */
import { menuUsuario, type EstadoUsuario } from './menus';

/**
 * The starting point of each case, which overrides just the fields that matter to it.
 */
const nadie: EstadoUsuario = {
  representaAOtros: false,
  actuaPorOtro: false,
  esRepresentado: false,
  limitarRepresentado: false,
  sinPassword: false,
  sinPie: false,
  updateApp: false,
};
const datos = ['Datos de usuario', 'Mis centros sanitarios'];

const casos: [string, Partial<EstadoUsuario>, string[]][] = [
  ['the signed-in patient', {}, ['Solicitar representación', ...datos, 'Cambiar contraseña', 'Configuración']],
  [
    'a patient who represents others',
    { representaAOtros: true },
    ['Usuarios representados', 'Solicitar representación', ...datos, 'Cambiar contraseña', 'Configuración'],
  ],
  [
    'a represented person, opened by their representative',
    { actuaPorOtro: true, esRepresentado: true, limitarRepresentado: true },
    ['Volver a tu usuario', ...datos],
  ],
  ['a represented person who signed in', { esRepresentado: true }, [...datos, 'Cambiar contraseña', 'Configuración']],
  ['a certificate without a password', { sinPassword: true }, ['Solicitar representación', ...datos, 'Crear contraseña', 'Configuración']],
  ['the phone', { sinPie: true }, ['Solicitar representación', ...datos, 'Cambiar contraseña', 'Configuración', 'Acerca de']],
];

it.each(casos)('the user menu for %s', (_quien, estado, textos) => {
  // `toEqual` compares whole lists, so an extra entry or a changed order fails as well. "Salir" is
  // added here because it closes the menu in each case.
  expect(menuUsuario({ ...nadie, ...estado }).map(({ texto }) => texto)).toEqual([...textos, 'Salir']);
});
