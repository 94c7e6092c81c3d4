import { EstadoMiembro, type Miembros } from '@shared/videoconsulta/reunion';

/** Where the patient is on the way into a consultation, in it, and out of it. */
export type EstadoLlamada =
  | 'preparing'
  | 'connecting'
  /** The meeting is being opened; then the patient sees their own picture. */
  | 'preready'
  /** "Iniciar" was pressed. */
  | 'ready'
  /** In the meeting or before its door, and without the professional. */
  | 'waiting'
  | 'connected'
  | 'retryPermissions'
  | 'retryInfo'
  | 'retryRegister'
  | 'retryJoin'
  /** The professional has ended it. */
  | 'closed'
  | 'disconnecting'
  /** One of the two was lost. */
  | 'disconnected'
  | 'exit';

export const EN_CURSO: readonly EstadoLlamada[] = ['ready', 'waiting', 'connected'];
export const FALLIDOS: readonly EstadoLlamada[] = ['retryPermissions', 'retryInfo', 'retryRegister', 'retryJoin'];
export const TERMINADOS: readonly EstadoLlamada[] = ['exit', 'closed', 'disconnected'];
/** No professional is there, nor waits for the patient to get in. */
export const A_SOLAS: readonly EstadoLlamada[] = ['waiting', 'disconnecting', ...FALLIDOS, ...TERMINADOS];

/** The two who meet, as the meeting saw them last. */
export interface Presentes {
  paciente?: EstadoMiembro;
  profesional?: EstadoMiembro;
  /** The professional's id, once there have been more than two: they may stop being the moderator, or leave the others behind. */
  moderatorId?: string;
}

/** Who of a meeting's members are patient and professional. */
export function presentes(miembros: Miembros, { moderatorId }: Presentes): Presentes {
  const todos = Object.entries(miembros);
  const ahora: Presentes = { moderatorId };
  for (const [id, { isUser, isSelf, isModerator, status }] of todos) {
    if (todos.length > 2 || moderatorId) {
      if (isModerator) ahora.moderatorId = id;
      if (isSelf) ahora.paciente = status;
      else if (isModerator || id === ahora.moderatorId) ahora.profesional = status;
    } else if (isUser) {
      ahora[isSelf ? 'paciente' : 'profesional'] = status;
    }
  }
  // Some meetings list only who is there.
  const sola = ahora.moderatorId ? !miembros[ahora.moderatorId] : !todos.some(([, { isUser, isSelf }]) => isUser && !isSelf);
  if (sola && ahora.paciente !== EstadoMiembro.noMeeting) ahora.profesional = EstadoMiembro.noMeeting;
  return ahora;
}

/** Where it leads that somebody has come or gone; null when nothing changes. */
export function siguiente(estado: EstadoLlamada, antes: Presentes, { paciente, profesional }: Presentes): EstadoLlamada | null {
  const { inMeeting, noMeeting, inLobby } = EstadoMiembro;
  // Still joining, or dropped.
  if (paciente === noMeeting) return estado === 'ready' ? null : 'disconnected';
  if (profesional === inMeeting) {
    // Before the door one waits, whoever is behind it.
    if (paciente === inLobby) return estado === 'waiting' ? null : 'waiting';
    return paciente === inMeeting && estado !== 'connected' ? 'connected' : null;
  }
  // Whoever has just joined is in, whatever is known of the others.
  if (profesional !== noMeeting && estado !== 'ready') return null;
  if (paciente === inLobby) return 'waiting';
  if (paciente === inMeeting) return antes.paciente === inMeeting && antes.profesional === inMeeting ? 'closed' : 'waiting';
  return null;
}
