/*
 * Turns the state of the call into a picture, a text and, where they apply, moving dots and extra
 * advice. The parent passes the state in; a table gives the card for it, and the template reads
 * everything else from that card. The component changes nothing in the call itself.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import type { EstadoLlamada } from './llamada/estados';

/**
 * What the patient sees for one state. Several states may share one card.
 */
interface Cartel {
  /**
   * The file name without folder or extension: 'connecting' becomes
   * 'images/videoconsulta/connecting.svg'.
   */
  imagen: string;
  /**
   * The Spanish text, translated only when the template shows it.
   */
  texto: string;
  /** True while the app is working: then three dots move. */
  enMarcha?: boolean;
}

/**
 * One shared object for the four retry states. `fallido` compares by identity, so a copy with the
 * same contents would not show the advice to press "Reintentar".
 */
const FALLIDO: Cartel = { imagen: 'error', texto: t('No se pudo realizar la videoconsulta.') };

/**
 * The `Record` type demands a card for each state, so a new state does not compile until it has
 * one here. The cards without `enMarcha` are the failed and the ended states, and only those leave
 * room for the notice about the closed session.
 */
const CARTELES: Readonly<Record<EstadoLlamada, Cartel>> = {
  preparing: { imagen: 'connecting', texto: t('Preparando la videoconsulta'), enMarcha: true },
  connecting: { imagen: 'connecting', texto: t('Conectando con el profesional'), enMarcha: true },
  preready: { imagen: 'processing', texto: t('Preparando la sala'), enMarcha: true },
  ready: { imagen: 'processing', texto: t('Uniéndose a la consulta'), enMarcha: true },
  waiting: { imagen: 'waiting-room', texto: t('Videoconsulta en espera'), enMarcha: true },
  connected: { imagen: 'processing', texto: t('Enviando/recibiendo audio y/o vídeo'), enMarcha: true },
  retryPermissions: FALLIDO,
  retryInfo: FALLIDO,
  retryRegister: FALLIDO,
  retryJoin: FALLIDO,
  disconnecting: { imagen: 'exit-room', texto: t('Saliendo'), enMarcha: true },
  disconnected: { imagen: 'exit-room', texto: t('El profesional sanitario ha abandonado la videoconsulta o se ha cerrado inesperadamente.') },
  closed: { imagen: 'exit-room', texto: t('El profesional sanitario ha abandonado la videoconsulta.') },
  exit: { imagen: 'exit-room', texto: t('Has abandonado la videoconsulta.') },
};

/** Tells the patient the state of the call while no professional is visible. */
@Component({
  selector: 'estado-llamada',
  template: `
    <div class="dibujo"><img alt="" [src]="'images/videoconsulta/' + cartel().imagen + '.svg'" /></div>
    <p class="videoconsulta__texto">
      <span>{{ cartel().texto | translate }}</span>
      @if (cartel().enMarcha) {
        <span class="dot" aria-hidden="true">.</span><span class="dot" aria-hidden="true">.</span><span class="dot" aria-hidden="true">.</span>
      }
    </p>
    @if (estado() === 'waiting') {
      <p translate>El profesional sanitario con el que has concertado cita se conectará en breve.</p>
      <p translate>La espera puede durar unos minutos.</p>
    } @else if (fallido()) {
      <p>
        <span translate>Pulsa en</span> "<span class="icon-phone" translate>Reintentar</span>"
        <span translate>para probar a acceder de nuevo.</span>
      </p>
    }
    @if (sinSesion() && !cartel().enMarcha) {
      <p>
        <span translate>Tu sesión se ha cerrado por seguridad tras más de 10 minutos sin actividad.</span>
        &ngsp;
        <span translate>Para ver tus citas, identifícate de nuevo.</span>
      </p>
    }
  `,
  styleUrl: './estado-llamada.component.scss',
  imports: [TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EstadoLlamadaComponent {
  readonly estado = input.required<EstadoLlamada>();
  /**
   * Has an effect only on a card that is not in progress: with 'closed' the notice appears, with
   * 'waiting' it stays hidden until the call stops.
   */
  readonly sinSesion = input(false);
  /**
   * Going from 'retryInfo' to 'retryJoin' yields the same object, so what depends on the card is
   * not computed again.
   */
  protected readonly cartel = computed(() => CARTELES[this.estado()]);
  protected readonly fallido = computed(() => this.cartel() === FALLIDO);
}
