import { inject, Injectable } from '@angular/core';
import { PersonScope } from '../auth/person-scope';
import { translationMarker as t } from '../texts/translation-marker';

export const SIN_CONEXION = t('Te has quedado sin conexión a Internet. Lo que has rellenado sigue aquí: envíalo cuando la recuperes.');

/**
 * The fields whose input can be lost. A radio button or a checkbox is left out, because the patient quickly sets it again, but
 * the answers to a survey count. On a page, a filter is outside any form.
 */
const FIELDS = ':is(main form, dialog) :is(textarea, input:not([type=radio], [type=checkbox]), .adjuntar), main app-pregunta';
/** A wizard marks an accepted hour with this class until the hour is booked. */
const ACCEPTED_HOUR = '.por-reservar';
const PAGE = 'main router-outlet + *';
/** The window that an element belongs to, or else the page. */
const PLACE = `dialog, ${PAGE}`;
const TEXT_FIELD = 'textarea, input:not([type=file])';

/**
 * True for a text field that the patient has emptied again, because nothing would be lost. A field of an earlier step of a
 * wizard is no longer on the page, but its value still counts.
 */
const isEmptied = (element: Element) => element.isConnected && element.matches(TEXT_FIELD) && !(element as HTMLInputElement).value;

/**
 * Remembers where the patient has typed, chosen or attached something that has not been sent. It watches the whole app, so a
 * form does not have to report anything. A place is forgotten when its data has been sent, or when the page or window closes.
 */
@Injectable({ providedIn: 'root' })
export class UnsentData {
  private readonly places = new Map<Element, Set<Element>>();
  /** The requests that are being sent. They continue after their page has closed, and the patient's input is lost only if they fail. */
  readonly requests = new Set<{ enPantalla(): boolean }>();
  /** The drafts that keep unsent data for the next visit. */
  readonly drafts = new Set<{ hay(): boolean }>();
  /** The page on which a request has succeeded, because the patient reads the result there. */
  private answeredPage: Element | null = null;

  constructor() {
    inject(PersonScope).ended$.subscribe(() => this.forget());
  }

  watch(): void {
    const note = ({ target }: Event) => {
      if ((target as Element).closest?.(FIELDS)) this.note(target as Element);
    };
    for (const type of ['input', 'change', 'drop']) addEventListener(type, note, { capture: true });
  }

  /** For a value that was chosen in a window and is then shown on the page. */
  note(element: Element): void {
    const place = element.closest(PLACE);
    if (place) this.places.set(place, (this.places.get(place) ?? new Set()).add(element));
  }

  /** @param where limits the places; without it, all places count */
  exists(where: (place: Element) => boolean = () => true): boolean {
    return (
      [...document.querySelectorAll(ACCEPTED_HOUR)].some(where) ||
      [...this.places].some(([place, filled]) => place.isConnected && where(place) && ![...filled].every(isEmptied))
    );
  }

  /** Also counts what is kept only in memory, because a reload deletes it. */
  isLostOnReload = (): boolean => this.exists() || [...this.drafts].some((draft) => draft.hay());

  /** Called when a request has succeeded, or has failed and is kept as a draft, while its page is still on the screen. */
  arrived(): void {
    this.forget();
    this.answeredPage = document.querySelector(PAGE);
  }

  /** True while data of the current page is being sent. A page that the patient has left does not count. */
  isSending = (): boolean => [...this.requests].some((request) => request.enPantalla());

  /**
   * True while the patient waits for something or reads it, for example a result, a document or their card. Leaving the page
   * would take it away.
   */
  isReading = (): boolean => this.isSending() || !!this.answeredPage?.isConnected || !!document.querySelector('dialog[open]');

  forget(where: (place: Element) => boolean = () => true): void {
    for (const place of this.places.keys()) if (where(place)) this.places.delete(place);
    for (const hour of document.querySelectorAll(ACCEPTED_HOUR)) if (where(hour)) hour.classList.remove(ACCEPTED_HOUR.slice(1));
  }
}
