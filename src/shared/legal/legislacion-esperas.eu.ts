/*
 * Gives the Basque wording for the texts about the law on waiting times, keyed by the Spanish
 * text.
 */
import type { Dictionary } from '@core/texts/i18n.service';

/**
 * The two long keys repeat the link texts of `LegislacionEsperasComponent`, so a change there
 * belongs here too.
 */
export const legislacionEsperas: Dictionary = {
  'Decreto 41/2012, de 17 de abril, por el que se aprueba el Reglamento de desarrollo de la Ley 7/2011':
    '41/2012 Dekretua, apirilaren 17koa, 7/2011 Legea garatzeko Erregelamendua onartzen duena',
  'Ley 7/2011, de 3 de marzo, de garantías de tiempos máximos de espera en la atención sanitaria especializada de Orvania':
    '7/2011 Legea, martxoaren 3koa, Orvaniako osasun-arreta espezializatuko gehieneko itxaronaldien bermeei buruzkoa',
  'Legislación garantías de espera': 'Itxaronaldien bermeei buruzko legeria',
};
