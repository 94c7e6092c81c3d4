import type { Diccionario } from '../../core/texts/i18n.service';

export const usuario: Diccionario = {
  'Cambiar contraseña': 'Aldatu pasahitza',
  'Centros sanitarios': 'Osasun-zentroak',
  Configuración: 'Konfigurazioa',
  Contraseña: 'Pasahitza',
  'Datos de usuario': 'Erabiltzailearen datuak',
  'Solicitud de representación': 'Ordezkaritza-eskaera',
  'Usuarios representados': 'Ordezkatutako erabiltzaileak',
};
