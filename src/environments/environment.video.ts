import { comunes, type Environment } from './comunes';

/** The phone app that only opens the video room. */
export const environment: Environment = {
  ...comunes,
  appType: 'phoneapp',
  ENV: 'phoneapp-qxvideo',
  version: '(phoneapp-qxvideo)',
  soloVideo: {
    idVideoconsulta: 'sala-de-pruebas',
    guestToken: 'eyJhbGciOiJIUzI1NiIsInR5cCI6IkpXVCJ9.eyJzdWIiOiJpbnZpdGFkbyIsImV4cCI6NDEwMjQ0NDgwMH0.prueba',
    pin: '482915',
  },
};
