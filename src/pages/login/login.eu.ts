import type { Diccionario } from '../../core/texts/i18n.service';

export const login: Diccionario = {
  Contraseña: 'Pasahitza',
  'Credenciales incorrectos o usuario no válido': 'Kredentzial okerrak edo erabiltzaile baliogabea',
  Entrar: 'Sartu',
  Identificación: 'Identifikazioa',
  KELNU: 'KELNU',
};
