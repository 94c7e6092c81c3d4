import { abierta, exigir, type Service } from '../world/call';

/** What is sent here is only counted; a test reads it from the log. */
const contar = abierta(({ body }) => {
  exigir(body, 'eventCode', 'eventData');
  JSON.parse(body.eventData);
  return null;
});

export const eventosService: Service = { enviarEvento: contar, enviarEventoApp: contar };
