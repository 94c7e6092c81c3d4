/** What one build of the app is made for. Everything else that a deployment sets comes from its host page. */
export interface Environment {
  production: boolean;
  /** No server behind the app: no identity server, and tokens that are renewed at their last moment. */
  emuleBackend: boolean;
  appType: 'phoneapp' | 'web';
  ENV: 'web' | 'dev' | 'phoneapp' | 'phoneapp-dev' | 'phoneapp-qxvideo';
  /** 1 script errors and missing translations, 2 failed requests, 3 script errors and failed requests. */
  LOG_LEVEL: number;
  VBASEPATH: string;
  API: string;
  version: string;
  /** The phone app's server; a web build asks the server that its page came from. */
  phoneapp: { serverDomain: string; serverBasePath: string; preproduccion: string; kelnuPruebas: string };
  zelkaUrl: string;
  captcha: string;
  /** Where patients write with their questions. */
  correo: string;
}

/** Settings that every build shares. */
export const comunes = {
  production: true,
  emuleBackend: false,
  LOG_LEVEL: 1,
  VBASEPATH: '/Velmora/',
  API: 'ServiciosREST/',
  phoneapp: {
    serverDomain: 'https://servicios.velmora.example',
    serverBasePath: '/Velmora/',
    preproduccion: 'https://pre.velmora.example',
    kelnuPruebas: '99999999',
  },
  zelkaUrl: 'https://zelka.velmora.example',
  captcha: 'velmora-captcha-0000-0000-0000-000000001',
  correo: 'consultas@salud.orvania.example',
};
