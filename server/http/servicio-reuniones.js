/*
 * The library of the outside meeting service, as the page that holds the app brings it: a stand-in with just the operations
 * that the app calls. Who comes without a token is not let in. On the other side sits a professional who comes in a moment
 * after the patient, and is seen by the patient's own camera. `window.reuniones` moves them:
 *
 *     reuniones.llega = Infinity;                  // they come when told to
 *     reuniones.profesional('NOT_IN_MEETING');     // they leave
 *     reuniones.actual.ocurre('error', { … });     // the meeting breaks down
 *     reuniones.falla = 'join';                    // an operation of a meeting fails
 */
(function () {
  const reuniones = (window.reuniones = {
    llega: 3000,
    falla: '',
    /** The token of everybody who has registered. */
    registrados: [],
    actual: null,
    profesional: (status) => reuniones.actual.mover('profesional', status),
  });
  const permitir = (operacion) => {
    if (reuniones.falla === operacion) throw new Error('The meeting service refuses: ' + operacion);
  };

  class Reunion {
    passwordStatus = 'REQUIRED';
    oyentes = {};
    full = {
      paciente: { isUser: true, isSelf: true, status: 'NOT_IN_MEETING' },
      profesional: { isUser: true, isModerator: true, status: 'NOT_IN_MEETING' },
    };
    members = { on: (evento, oyente) => this.on(evento, oyente) };

    on(evento, oyente) {
      (this.oyentes[evento] ??= []).push(oyente);
    }
    ocurre(evento, datos) {
      for (const oyente of this.oyentes[evento] ?? []) oyente(datos);
    }
    mover(quien, status) {
      this.full = { ...this.full, [quien]: { ...this.full[quien], status } };
      this.ocurre('members:update', { full: this.full });
    }

    async verifyPassword(pin) {
      return { isPasswordValid: /^\d{6}$/.test(pin) };
    }
    async join() {
      permitir('join');
      this.mover('paciente', 'IN_MEETING');
      if (reuniones.llega < Infinity) this.llegada = setTimeout(() => this.mover('profesional', 'IN_MEETING'), reuniones.llega);
    }
    async leave() {
      clearTimeout(this.llegada);
      this.closeRemoteTracks();
      this.mover('paciente', 'NOT_IN_MEETING');
    }

    async getSupportedDevices() {
      return { sendAudio: true, sendVideo: true };
    }
    async getMediaStreams(ajustes, limites) {
      return [await navigator.mediaDevices.getUserMedia(limites)];
    }
    async addMedia({ localStream }) {
      permitir('addMedia');
      this.local = localStream;
      this.remoto = new MediaStream(localStream.getVideoTracks().map((track) => track.clone()));
      this.ocurre('media:ready', { type: 'local', stream: localStream });
      this.ocurre('media:ready', { type: 'remoteAudio', stream: new MediaStream() });
      this.ocurre('media:ready', { type: 'remoteVideo', stream: this.remoto });
    }
    async updateMedia({ localStream }) {
      this.local = localStream;
      this.ocurre('media:ready', { type: 'local', stream: localStream });
    }
    closeRemoteTracks() {
      for (const track of this.remoto?.getTracks() ?? []) track.stop();
    }

    async enviar(tipo, activo) {
      permitir('mute');
      for (const track of this.local[tipo]()) track.enabled = activo;
    }
    muteAudio = () => this.enviar('getAudioTracks', false);
    unmuteAudio = () => this.enviar('getAudioTracks', true);
    muteVideo = () => this.enviar('getVideoTracks', false);
    unmuteVideo = () => this.enviar('getVideoTracks', true);
  }

  window.Webex = {
    init: ({ credentials }) => ({
      meetings: {
        async register() {
          if (!credentials.access_token) throw new Error('Unauthorized');
          reuniones.registrados.push(credentials.access_token);
        },
        async create() {
          permitir('create');
          return (reuniones.actual = new Reunion());
        },
      },
    }),
  };
})();
