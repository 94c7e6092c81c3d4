import { inject, Injectable } from '@angular/core';
import { PersonScope } from '../auth/person-scope';
import { translationMarker as t } from '../texts/translation-marker';

export const SIN_CONEXION = t('Te has quedado sin conexión a Internet. Lo que has rellenado sigue aquí: envíalo cuando la recuperes.');

/**
 * The fields whose input can be lost. A radio button or a checkbox is left out, because the patient quickly sets it again, but
 * the answers to a survey count. On a page, a filter is outside any form.
 */
const CAMPOS = ':is(main form, dialog) :is(textarea, input:not([type=radio], [type=checkbox]), .adjuntar), main app-pregunta';
/** A wizard marks an accepted hour with this class until the hour is booked. */
const HORA = '.por-reservar';
const PAGINA = 'main router-outlet + *';
/** The window that an element belongs to, or else the page. */
const LUGAR = `dialog, ${PAGINA}`;
const TEXTO = 'textarea, input:not([type=file])';

/**
 * True for a text field that the patient has emptied again, because nothing would be lost. A field of an earlier step of a
 * wizard is no longer on the page, but its value still counts.
 */
const vaciado = (elemento: Element) => elemento.isConnected && elemento.matches(TEXTO) && !(elemento as HTMLInputElement).value;

/**
 * Remembers where the patient has typed, chosen or attached something that has not been sent. It watches the whole app, so a
 * form does not have to report anything. A place is forgotten when its data has been sent, or when the page or window closes.
 */
@Injectable({ providedIn: 'root' })
export class SinEnviar {
  private readonly lugares = new Map<Element, Set<Element>>();
  /** The requests that are being sent. They continue after their page has closed, and the patient's input is lost only if they fail. */
  readonly enCamino = new Set<{ enPantalla(): boolean }>();
  /** The drafts that keep unsent data for the next visit. */
  readonly borradores = new Set<{ hay(): boolean }>();
  /** The page on which a request has succeeded, because the patient reads the result there. */
  private conRespuesta: Element | null = null;

  constructor() {
    inject(PersonScope).ended$.subscribe(() => this.olvidar());
  }

  vigilar(): void {
    const anotar = ({ target }: Event) => {
      if ((target as Element).closest?.(CAMPOS)) this.anotar(target as Element);
    };
    for (const tipo of ['input', 'change', 'drop']) addEventListener(tipo, anotar, { capture: true });
  }

  /** For a value that was chosen in a window and is then shown on the page. */
  anotar(elemento: Element): void {
    const lugar = elemento.closest(LUGAR);
    if (lugar) this.lugares.set(lugar, (this.lugares.get(lugar) ?? new Set()).add(elemento));
  }

  /** @param donde limits the places; without it, all places count */
  hay(donde: (lugar: Element) => boolean = () => true): boolean {
    return (
      [...document.querySelectorAll(HORA)].some(donde) ||
      [...this.lugares].some(([lugar, rellenos]) => lugar.isConnected && donde(lugar) && ![...rellenos].every(vaciado))
    );
  }

  /** Also counts what is kept only in memory, because a reload deletes it. */
  sePierdeAlRecargar = (): boolean => this.hay() || [...this.borradores].some((borradores) => borradores.hay());

  /** Called when a request has succeeded, or has failed and is kept as a draft, while its page is still on the screen. */
  llegado(): void {
    this.olvidar();
    this.conRespuesta = document.querySelector(PAGINA);
  }

  /** True while data of the current page is being sent. A page that the patient has left does not count. */
  enviando = (): boolean => [...this.enCamino].some((envio) => envio.enPantalla());

  /**
   * True while the patient waits for something or reads it, for example a result, a document or their card. Leaving the page
   * would take it away.
   */
  leyendo = (): boolean => this.enviando() || !!this.conRespuesta?.isConnected || !!document.querySelector('dialog[open]');

  olvidar(donde: (lugar: Element) => boolean = () => true): void {
    for (const lugar of this.lugares.keys()) if (donde(lugar)) this.lugares.delete(lugar);
    for (const hora of document.querySelectorAll(HORA)) if (donde(hora)) hora.classList.remove(HORA.slice(1));
  }
}
