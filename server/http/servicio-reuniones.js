/*
 * A stand-in for the library of the outside meeting service, served from that service's own host. It has only the operations
 * that the app calls, and refuses a guest without a token. The simulated professional joins a moment after the patient.
 * `window.reuniones` controls the professional, and gives the device the cameras of a phone:
 *
 *     reuniones.llega = Infinity;                  // the professional joins only when a test says so
 *     reuniones.profesional('NOT_IN_MEETING');     // the professional leaves
 *     reuniones.profesional(null);                 // …and the meeting lists only people who are present
 *     reuniones.antesala = true;                   // the patient joins the lobby…
 *     reuniones.paciente('IN_MEETING');            // …is let in, or put back with 'IN_LOBBY'
 *     reuniones.recibe();                          // what the professional gets: { imagen: 'user', sonido: false }
 *     reuniones.actual.ocurre('error', { … });     // the meeting breaks down
 *     reuniones.falla = 'join';                    // an operation of a meeting fails
 *     reuniones.tarda = 'mute';                    // the next 'join' or 'mute' answers…
 *     reuniones.seguir();                          // …only now
 *
 *     reuniones.camaras = { user: { ancho: 640 }, environment: { falla: 'NotReadableError' } };
 *     reuniones.lenta = true;                      // the next camera opens…
 *     await reuniones.abrirLenta();                // …only now
 */
(function () {
  const reuniones = (window.reuniones = {
    llega: 3000,
    antesala: false,
    falla: '',
    /** How many times `falla` has refused an operation. */
    rechazos: 0,
    tarda: '',
    seguir: null,
    /** The cameras, by the side that they face. Without them, the device has only its real camera. */
    camaras: null,
    lenta: false,
    abrirLenta: null,
    /** The tokens of all registered guests. */
    registrados: [],
    /** The registered tokens that have expired. */
    caducados: [],
    actual: null,
    profesional: (status) => reuniones.actual.mover('profesional', status),
    paciente: (status) => reuniones.actual.mover('paciente', status),
    recibe: () => reuniones.actual.recibido(),
  });
  const permitir = (operacion) => {
    if (reuniones.falla !== operacion) return;
    reuniones.rechazos++;
    throw new Error('The meeting service refuses: ' + operacion);
  };
  const tardar = async (operacion) => {
    if (reuniones.tarda !== operacion) return;
    reuniones.tarda = '';
    await new Promise((resolve) => (reuniones.seguir = resolve));
  };
  /** The meeting uses new tracks for a moment before an event says so. */
  const negociar = () => new Promise((resolve) => setTimeout(resolve, 200));

  // As on most phones, no camera opens while another is on.

  const dispositivos = navigator.mediaDevices;
  const abrirReal = dispositivos?.getUserMedia.bind(dispositivos);
  const imagenes = [];
  const ladoDe = (track) => track.getSettings().facingMode ?? 'user';

  async function abrir(limites) {
    if (!reuniones.camaras || !limites.video) return abrirReal(limites);
    const { deviceId, facingMode, width } = limites.video;
    const lado = facingMode?.exact ?? [deviceId, facingMode, 'user'].find((preferido) => preferido in reuniones.camaras);
    const camara = reuniones.camaras[lado];
    const otraEncendida = imagenes.some((track) => track.readyState === 'live' && ladoDe(track) !== lado);
    const falla = !camara || width?.min > camara.ancho ? 'OverconstrainedError' : otraEncendida ? 'NotReadableError' : camara.falla;
    if (falla) throw new DOMException('The camera does not open', falla);
    const stream = await abrirReal({ audio: limites.audio, video: true });
    const [imagen] = stream.getVideoTracks();
    imagen.getSettings = () => ({ deviceId: lado, facingMode: lado });
    imagenes.push(imagen);
    return stream;
  }

  if (dispositivos) {
    dispositivos.getUserMedia = (limites) => {
      if (!reuniones.lenta) return abrir(limites);
      reuniones.lenta = false;
      return new Promise((resolve) => {
        reuniones.abrirLenta = async () => {
          const apertura = abrir(limites);
          resolve(apertura);
          await apertura;
        };
      });
    };
  }

  /** The professional: a figure that nods, 4:3, with a frame that shows whether the picture is seen whole. */
  function retrato() {
    const lienzo = Object.assign(document.createElement('canvas'), { width: 640, height: 480 });
    const pincel = lienzo.getContext('2d');
    const stream = lienzo.captureStream();
    const ovalo = (color, y, ancho, alto) => {
      pincel.fillStyle = color;
      pincel.beginPath();
      pincel.ellipse(320, y, ancho, alto, 0, 0, 2 * Math.PI);
      pincel.fill();
    };
    (function pintar() {
      pincel.fillStyle = '#257fa1';
      pincel.fillRect(0, 0, 640, 480);
      pincel.fillStyle = '#cfe3ee';
      pincel.fillRect(6, 6, 628, 468);
      ovalo('#fff', 480, 170, 170);
      ovalo('#d9a583', 215 + 5 * Math.sin(Date.now() / 500), 80, 95);
      if (stream.active) setTimeout(pintar, 100);
    })();
    return stream;
  }

  const MIEMBROS = {
    paciente: { isUser: true, isSelf: true, status: 'NOT_IN_MEETING' },
    profesional: { isUser: true, isModerator: true, status: 'NOT_IN_MEETING' },
  };

  class Reunion {
    passwordStatus = 'REQUIRED';
    oyentes = {};
    full = MIEMBROS;
    /** What is muted stays muted after a change of tracks and after a stay in the lobby. */
    silenciado = { audio: false, video: false };
    /** How many times the patient's tracks were exchanged. */
    cambios = 0;
    members = { on: (evento, oyente) => this.on(evento, oyente) };

    on(evento, oyente) {
      (this.oyentes[evento] ??= []).push(oyente);
    }
    ocurre(evento, datos) {
      for (const oyente of this.oyentes[evento] ?? []) oyente(datos);
    }
    mover(quien, status) {
      const { [quien]: _, ...otros } = this.full;
      this.full = status ? { ...otros, [quien]: { ...MIEMBROS[quien], status } } : otros;
      // No event tells the app that the tracks have ended, so the last picture stays on the patient's screen.
      if (quien === 'paciente' && status !== 'IN_MEETING') {
        this.closeRemoteTracks();
        this.local = null;
      }
      this.ocurre('members:update', { full: this.full });
    }
    recibido() {
      const pista = (kind) =>
        this.local?.getTracks().find((track) => track.kind === kind && track.readyState === 'live' && track.enabled && !this.silenciado[kind]);
      return { imagen: pista('video') ? ladoDe(pista('video')) : null, sonido: !!pista('audio') };
    }

    async verifyPassword(pin) {
      return { isPasswordValid: /^\d{6}$/.test(pin) };
    }
    async join() {
      permitir('join');
      await tardar('join');
      this.mover('paciente', reuniones.antesala ? 'IN_LOBBY' : 'IN_MEETING');
      if (reuniones.llega < Infinity) this.llegada = setTimeout(() => this.mover('profesional', 'IN_MEETING'), reuniones.llega);
    }
    async leave() {
      clearTimeout(this.llegada);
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
      await negociar();
      if (!this.local) return;
      this.remoto = retrato();
      this.ocurre('media:ready', { type: 'local', stream: this.local });
      this.ocurre('media:ready', { type: 'remoteAudio', stream: new MediaStream() });
      this.ocurre('media:ready', { type: 'remoteVideo', stream: this.remoto });
    }
    async updateMedia({ localStream }) {
      permitir('updateMedia');
      this.local = localStream;
      await negociar();
      this.cambios++;
      this.ocurre('media:ready', { type: 'local', stream: localStream });
    }
    closeRemoteTracks() {
      for (const track of this.remoto?.getTracks() ?? []) track.stop();
    }

    async enviar(kind, activo) {
      permitir('mute');
      if (!this.local) throw new Error('The meeting has no media');
      this.silenciado[kind] = !activo;
      for (const track of this.local.getTracks()) if (track.kind === kind) track.enabled = activo;
      await tardar('mute');
    }
    muteAudio = () => this.enviar('audio', false);
    unmuteAudio = () => this.enviar('audio', true);
    muteVideo = () => this.enviar('video', false);
    unmuteVideo = () => this.enviar('video', true);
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
          if (reuniones.caducados.includes(credentials.access_token)) throw new Error('Unauthorized');
          return (reuniones.actual = new Reunion());
        },
      },
    }),
  };
})();
