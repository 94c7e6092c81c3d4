import { EstadoMiembro, type Miembros } from '@shared/videoconsulta/reunion';

/** The state of the patient: on the way into a consultation, in it, or on the way out. */
export type EstadoLlamada =
  | 'preparing'
  | 'connecting'
  /** The meeting is opening. After that, the patient sees their own picture. */
  | 'preready'
  /** The patient has pressed "Iniciar". */
  | 'ready'
  /** The patient is in the meeting or in its lobby, without the professional. */
  | 'waiting'
  | 'connected'
  | 'retryPermissions'
  | 'retryInfo'
  | 'retryRegister'
  | 'retryJoin'
  /** The professional has ended the consultation. */
  | 'closed'
  | 'disconnecting'
  /** The patient or the professional has lost the connection. */
  | 'disconnected'
  | 'exit';

export const EN_CURSO: readonly EstadoLlamada[] = ['ready', 'waiting', 'connected'];
export const FALLIDOS: readonly EstadoLlamada[] = ['retryPermissions', 'retryInfo', 'retryRegister', 'retryJoin'];
export const TERMINADOS: readonly EstadoLlamada[] = ['exit', 'closed', 'disconnected'];
/** States in which no professional is there, and none waits for the patient to join. */
export const A_SOLAS: readonly EstadoLlamada[] = ['waiting', 'disconnecting', ...FALLIDOS, ...TERMINADOS];

/** The state of patient and professional, as the meeting reported it last. */
export interface Presentes {
  paciente?: EstadoMiembro;
  profesional?: EstadoMiembro;
  /**
   * The professional's id, once there have been more than two people. After that, the professional may no longer be the
   * moderator, or may leave while the others stay.
   */
  moderatorId?: string;
}

/** Finds the patient and the professional among the members of a meeting. */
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
  // Some meetings list only the people who are there.
  const sola = ahora.moderatorId ? !miembros[ahora.moderatorId] : !todos.some(([, { isUser, isSelf }]) => isUser && !isSelf);
  if (sola && ahora.paciente !== EstadoMiembro.noMeeting) ahora.profesional = EstadoMiembro.noMeeting;
  return ahora;
}

/** The next state after somebody has come or gone. Null when nothing changes. */
export function siguiente(estado: EstadoLlamada, antes: Presentes, { paciente, profesional }: Presentes): EstadoLlamada | null {
  const { inMeeting, noMeeting, inLobby } = EstadoMiembro;
  // The patient is still joining, or has lost the connection.
  if (paciente === noMeeting) return estado === 'ready' ? null : 'disconnected';
  if (profesional === inMeeting) {
    // In the lobby the patient waits, even if the professional is in the meeting.
    if (paciente === inLobby) return estado === 'waiting' ? null : 'waiting';
    return paciente === inMeeting && estado !== 'connected' ? 'connected' : null;
  }
  // A patient who has just joined is in the meeting, whatever is known about the others.
  if (profesional !== noMeeting && estado !== 'ready') return null;
  if (paciente === inLobby) return 'waiting';
  if (paciente === inMeeting) return antes.paciente === inMeeting && antes.profesional === inMeeting ? 'closed' : 'waiting';
  return null;
}
