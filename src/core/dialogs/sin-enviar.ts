import { inject, Injectable } from '@angular/core';
import { PersonScope } from '../auth/person-scope';
import { translationMarker as t } from '../texts/translation-marker';

export const SIN_CONEXION = t('Te has quedado sin conexión a Internet. Lo que has rellenado sigue aquí: envíalo cuando la recuperes.');

/** What is only chosen is chosen again at once, but for the answers of a survey. On a page a filter stands in no form. */
const CAMPOS = ':is(main form, dialog) :is(textarea, input:not([type=radio], [type=checkbox]), .adjuntar), main app-pregunta';
/** So a wizard marks an hour that was accepted, until it is booked. */
const HORA = '.por-reservar';
const PAGINA = 'main router-outlet + *';
/** The window, or else the page, that an element belongs to. */
const LUGAR = `dialog, ${PAGINA}`;
const TEXTO = 'textarea, input:not([type=file])';

/** What was typed and taken away again is nothing to lose. An earlier step of a wizard has gone from the page, and holds it still. */
const vaciado = (elemento: Element) => elemento.isConnected && elemento.matches(TEXTO) && !(elemento as HTMLInputElement).value;

/**
 * Where the patient has typed, chosen or attached what has not been sent. It watches the whole app, so no form has to say so.
 * A send that has arrived ends it, and so does the end of the page or window.
 */
@Injectable({ providedIn: 'root' })
export class SinEnviar {
  private readonly lugares = new Map<Element, Set<Element>>();
  /** Whose sends are on their way. They go on without their page; only if they fail, what was filled in is lost with it. */
  readonly enCamino = new Set<{ enPantalla(): boolean }>();
  /** They keep for the next visit what could not be sent. */
  readonly borradores = new Set<{ hay(): boolean }>();
  /** The page on which a send has arrived: there the patient reads what came of it. */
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

  /** For what was chosen in a window and then stands on the page. */
  anotar(elemento: Element): void {
    const lugar = elemento.closest(LUGAR);
    if (lugar) this.lugares.set(lugar, (this.lugares.get(lugar) ?? new Set()).add(elemento));
  }

  /** @param donde the places that count; without it all do */
  hay(donde: (lugar: Element) => boolean = () => true): boolean {
    return (
      [...document.querySelectorAll(HORA)].some(donde) ||
      [...this.lugares].some(([lugar, rellenos]) => lugar.isConnected && donde(lugar) && ![...rellenos].every(vaciado))
    );
  }

  /** No reload finds what is only kept in memory. */
  sePierdeAlRecargar = (): boolean => this.hay() || [...this.borradores].some((borradores) => borradores.hay());

  /** A send has arrived, or has failed and is kept, and its sender is still on screen. */
  llegado(): void {
    this.olvidar();
    this.conRespuesta = document.querySelector(PAGINA);
  }

  /** What was filled in on this page is on its way, and not that of a page which the patient has left. */
  enviando = (): boolean => [...this.enCamino].some((envio) => envio.enPantalla());

  /** The patient waits for something, or reads it: what came of a send, a document, their card. To leave would take it from them. */
  leyendo = (): boolean => this.enviando() || !!this.conRespuesta?.isConnected || !!document.querySelector('dialog[open]');

  olvidar(donde: (lugar: Element) => boolean = () => true): void {
    for (const lugar of this.lugares.keys()) if (donde(lugar)) this.lugares.delete(lugar);
    for (const hora of document.querySelectorAll(HORA)) if (donde(hora)) hora.classList.remove(HORA.slice(1));
  }
}
