import { integer, list, loose, record, text, textOrInteger, type Infer } from '../../http/schema';

/** The subject of a notification in the inbox. The inbox also filters by it. */
export enum TipoNotificacionBuzon {
  Todas = 'todas',
  Monitorizacion = 'monitorizacion',
  Informes = 'informes',
  Copago = 'copago',
  DocImg = 'docimg',
  Volantes = 'volantes',
  IncapTemp = 'incaptemp',
}

export const textoIdioma = record('textoSchema', { es: text.orNull, eu: text.orNull.optional });

export const notificacion = record('schemaNotificacion', {
  id: textOrInteger,
  tipo: text,
  /** May contain HTML. */
  texto: textoIdioma,
  /** 0 and false mean unread. */
  leido: loose<number | boolean>(),
  created: integer,
  /** 2 asks for attention, 3 is an alert; anything else is no alarm. */
  tipoAlarma: loose<number | null>(),
});
export type Notificacion = Infer<typeof notificacion>;

export const notificacionesObj = record('schemaNotificacionesObj', { notificaciones: list('schemaNotificaciones', notificacion) });

/** A device that starts or stops receiving push notifications. */
export interface DispositivoNotificacion {
  deviceId: string;
  /** The push token. */
  registrationId: string;
  dispositivo: TipoDispositivoNotificacion;
  notificaciones: boolean;
}

export enum TipoDispositivoNotificacion {
  Android = 1,
  iOS = 2,
  Web = 3,
}
