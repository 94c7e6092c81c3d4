import { computed, inject } from '@angular/core';
import { OrigenVideoconsulta } from '@core/config/app-constants';
import { EnvService } from '@core/config/env.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { AccesoSala } from './llamada/acceso-sala';
import { FALLIDOS, TERMINADOS } from './llamada/estados';
import { MediosSala } from './llamada/medios-sala';
import { SalaState } from './llamada/sala.state';
import { SalidasSala } from './llamada/salidas-sala';
import { VistaSala } from './vista-sala';

export interface Boton {
  /** Stays the same when the text or the icon changes, so that the button keeps the focus. */
  id: string;
  etiqueta: string;
  /** A shorter text for narrow windows. */
  corta?: string;
  /** True when the icon alone is enough in the narrowest windows. */
  obvio?: boolean;
  glifo: string;
  /** The icon on the picture. There, a line through the icon means "off". */
  glifoEncima?: string;
  tono?: 'entrar' | 'salir' | 'encendido' | 'apagado';
  pulsar(): unknown;
}

const ENTRAR = { id: 'entrar', glifo: 'icon-phone', tono: 'entrar' } as const;
const SALIR = { id: 'salir', glifo: 'icon-logout', corta: t('Salir'), obvio: true } as const;
const CAMARA = { id: 'camara', glifo: 'ico-moon ico-moon-video-camera' } as const;
const ENCENDIDO = { corta: t('Desactivar'), tono: 'encendido' } as const;
const APAGADO = { corta: t('Activar'), tono: 'apagado' } as const;

/** The buttons whose condition is true. */
const presentes = (...filas: [boolean, Boton][]) => filas.flatMap(([presente, boton]) => (presente ? [boton] : []));

/** Every button of the room, and when it shows. A button is never disabled, only left out. */
export function botonesSala() {
  const [sala, medios, vista, salidas, acceso] = [inject(SalaState), inject(MediosSala), inject(VistaSala), inject(SalidasSala), inject(AccesoSala)];
  const esIOS = inject(EnvService).isPhoneAppIOS();

  /** The patient can switch camera and microphone, from the preview to the end without a gap. */
  const conInterruptores = computed(() => medios.previewVideo() || sala.enCurso());

  const camara = (): Boton =>
    medios.activeVideo()
      ? { ...CAMARA, ...ENCENDIDO, etiqueta: t('Desactivar cámara'), pulsar: () => medios.changeVideoStatus(false) }
      : { ...CAMARA, ...APAGADO, etiqueta: t('Activar cámara'), pulsar: () => medios.changeVideoStatus(true) };
  const microfono = (): Boton =>
    medios.activeAudio()
      ? { id: 'microfono', ...ENCENDIDO, glifo: 'icon-mic', etiqueta: t('Desactivar micrófono'), pulsar: () => medios.changeAudioStatus(false) }
      : {
          id: 'microfono',
          ...APAGADO,
          glifo: 'icon-mute',
          glifoEncima: 'icon-mic',
          etiqueta: t('Activar micrófono'),
          pulsar: () => medios.changeAudioStatus(true),
        };
  const colgar = () => {
    vista.changeFullScreen(false);
    return sala.salirVideoconsulta();
  };
  const notificar = () => salidas.modalNotificarErrorVideoConsulta(sala.error());
  const acabada = () => sala.statusCall() === 'closed' || sala.statusCall() === 'exit';
  const vueltas: Record<OrigenVideoconsulta, Boton> = {
    [OrigenVideoconsulta.sala]: { ...SALIR, etiqueta: t('Volver a Citas'), pulsar: () => salidas.volverListadoCitas(acabada()) },
    [OrigenVideoconsulta.aviso]: { ...SALIR, etiqueta: t('Ir a las Citas'), pulsar: () => salidas.volverListadoCitas(acabada()) },
    [OrigenVideoconsulta.llamada]: { ...SALIR, etiqueta: t('Cerrar'), corta: t('Cerrar'), pulsar: () => salidas.salirVLM(acabada()) },
  };

  /** The buttons below the picture. In full screen they are on the picture. */
  const barra = computed(() => {
    const [fallida, terminada] = [FALLIDOS.includes(sala.statusCall()), TERMINADOS.includes(sala.statusCall())];
    // After a call, the patient leaves the app. An iPhone does not let an app close itself, so there the button leads to the
    // appointments.
    const vuelta = vueltas[esIOS && acceso.origen === OrigenVideoconsulta.llamada ? OrigenVideoconsulta.sala : acceso.origen];
    return presentes(
      [terminada, { ...ENTRAR, etiqueta: t('Entrar en la sala'), corta: t('Entrar'), obvio: true, pulsar: () => sala.entrarVideoconsulta() }],
      [fallida, { ...ENTRAR, etiqueta: t('Reintentar'), pulsar: () => sala.entrarVideoconsulta(true) }],
      [fallida, { id: 'notificar', glifo: 'icon-publish', etiqueta: t('Notificar problema'), corta: t('Notificar'), pulsar: notificar }],
      [conInterruptores(), camara()],
      [conInterruptores(), microfono()],
      [conInterruptores(), { ...SALIR, id: 'colgar', tono: 'salir', etiqueta: t('Salir videoconsulta'), pulsar: colgar }],
      [(fallida || terminada) && (salidas.hayPaginas || !esIOS), vuelta],
    );
  });

  const pantalla = { id: 'pantalla', pulsar: () => vista.changeFullScreen() };
  const intercambiar = { id: 'intercambiar', glifo: 'icon-shuffle', pulsar: () => vista.toggleFlipVideo() };
  const otraCamara = { id: 'otra-camara', glifo: 'icon-arrows-ccw', pulsar: () => medios.toggleCamera() };

  /** The buttons at the top right of the picture. */
  const columna = computed(() =>
    presentes(
      [!vista.fullScreen(), { ...pantalla, glifo: 'icon-resize-full', etiqueta: t('Haz click aquí para ver la videoconsulta a pantalla completa') }],
      [vista.ampliada(), { ...pantalla, glifo: 'icon-resize-small', etiqueta: t('Salir de la pantalla completa') }],
      [true, { ...intercambiar, etiqueta: t('Intercambia tu visualización y la del profesional') }],
      [medios.frontCamera(), { ...otraCamara, etiqueta: t('Alterna entre tu cámara frontal o posterior') }],
    ),
  );

  return { barra, columna };
}
