import type { Diccionario } from '../core/texts/i18n.service';

export const shared: Diccionario = {};
