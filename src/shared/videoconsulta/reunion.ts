/* The types of the meeting service's library, as far as the app uses it. The host page loads the library. */

export interface Libreria {
  /**
   * Returns an instance that is not registered yet. WebexService keeps it only after register()
   * has succeeded in time.
   */
  init(options: { meetings: { enableRtx: boolean }; credentials: { access_token: string } }): Instancia;
}

export interface Instancia {
  meetings: {
    /**
     * WebexService.unregister reads this first and makes no call when it is false.
     */
    registered: boolean;
    register(): Promise<unknown>;
    unregister(): Promise<unknown>;
    /**
     * Opens the meeting without joining it: the PIN check and join() come afterwards.
     */
    create(destino: string): Promise<Reunion>;
    mediaHelpers: Record<'createMicrophoneStream' | 'createCameraStream', (options: object) => Promise<unknown>>;
  };
}

export interface Reunion {
  /** "REQUIRED" when it has a PIN. */
  passwordStatus?: string;
  /**
   * A wrong PIN can come back as isPasswordValid false instead of a rejection, so the caller has
   * to test the answer.
   */
  verifyPassword(pin: string): Promise<{ isPasswordValid: boolean }>;
  /**
   * The answer goes into the media settings: with sendVideo false, prepareMedia asks for streams
   * without sending video.
   */
  getSupportedDevices(quiere: { sendAudio: boolean; sendVideo: boolean }): Promise<{ sendAudio: boolean; sendVideo: boolean }>;
  /** The stream to send, and a shared screen, which this app never has. */
  getMediaStreams(ajustes: Partial<AjustesMedios>, limites: MediaStreamConstraints | null): Promise<[MediaStream, MediaStream?]>;
  /**
   * Takes the streams that getMediaStreams returned.
   */
  addMedia(medios: { localStream: MediaStream; localShare?: MediaStream; mediaSettings: Partial<AjustesMedios> }): Promise<unknown>;
  /**
   * Takes the streams made by mediaHelpers, one for the microphone and one for the camera.
   */
  addMedia(medios: {
    audioEnabled: boolean;
    videoEnabled: boolean;
    localStreams: { microphone: unknown; camera: unknown };
    allowMediaInLobby: boolean;
  }): Promise<unknown>;
  updateMedia(medios: { localStream: MediaStream; mediaSettings: AjustesMedios }): Promise<unknown>;
  updateVideo(options: object): Promise<unknown>;
  updateAudio(options: object): Promise<unknown>;
  setMeetingQuality(nivel: string): Promise<unknown>;
  join(options: { pin: string; moderator: boolean }): Promise<unknown>;
  /**
   * When this rejects, leaveMeeting calls closeRemoteTracks and passes the error on.
   */
  leave(): Promise<unknown>;
  closeRemoteTracks(): void;
  muteAudio(): Promise<unknown>;
  unmuteAudio(): Promise<unknown>;
  muteVideo(): Promise<unknown>;
  unmuteVideo(): Promise<unknown>;
  /**
   * The overloads tie each event name to the argument its callback gets. That argument may be
   * undefined for media and members, so bindMeetingEvents drops such events.
   */
  on(evento: 'error', alOcurrir: (error: unknown) => void): void;
  on(evento: 'media:ready' | 'media:stopped', alOcurrir: (medio?: Medio) => void): void;
  on(evento: 'network:disconnected', alOcurrir: () => void): void;
  members: { on(evento: 'members:update', alOcurrir: (miembros?: { full: Miembros }) => void): void };
}

/**
 * prepareMedia leaves out isSharing, hence the Partial above; updateMedia demands all the keys.
 */
export type AjustesMedios = Record<'sendAudio' | 'receiveAudio' | 'sendVideo' | 'receiveVideo' | 'sendShare' | 'receiveShare' | 'isSharing', boolean>;

/**
 * The type becomes the subType of an EventoReunion.
 */
export interface Medio {
  type: 'local' | 'remoteVideo' | 'remoteAudio';
  stream?: MediaStream;
}

/**
 * Unlike the interfaces here, this enum exists at run time, so code that uses its values needs a
 * plain import, not "import type".
 */
export enum EstadoMiembro {
  inMeeting = 'IN_MEETING',
  noMeeting = 'NOT_IN_MEETING',
  inLobby = 'IN_LOBBY',
}

export interface Miembro {
  /** Rooms and recorders are members too, but no users. */
  isUser?: boolean;
  isSelf?: boolean;
  isModerator?: boolean;
  status: EstadoMiembro;
}
export type Miembros = Readonly<Record<string, Miembro>>;

/** Events of a meeting. */
export type EventoReunion =
  | { type: 'media:ready' | 'media:stopped'; subType: Medio['type']; data: Medio }
  | { type: 'members:update'; subType: ''; data: { full: Miembros } }
  | { type: 'network:disconnected' };

/** The kind of failure decides which text the patient reads. */
export type TipoErrorVideoconsulta =
  | 'error:permissions'
  | 'error:library'
  | 'error:info'
  | 'error:session'
  | 'error:register'
  | 'error:user'
  | 'error:create'
  | 'error:join'
  | 'error:devices'
  | 'error:streams'
  | 'error:events'
  | 'error:generic'
  | 'error:toggleCamera'
  | 'error.firefox';
