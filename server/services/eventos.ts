import { abierta, exigir, type Service } from '../world/call';

/** The service only counts these events. A test reads them from the log. */
const contar = abierta(({ body }) => {
  exigir(body, 'eventCode', 'eventData');
  JSON.parse(body.eventData);
  return null;
});

export const eventosService: Service = { enviarEvento: contar, enviarEventoApp: contar };
