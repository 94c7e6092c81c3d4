import {
  ApplicationRef,
  computed,
  createComponent,
  DestroyRef,
  effect,
  EnvironmentInjector,
  inject,
  Injectable,
  untracked,
  type ComponentRef,
} from '@angular/core';
import { Subject } from 'rxjs';
import { PersonScope } from '../auth/person-scope';
import { SalaEnPantalla } from '../auth/sala-en-pantalla.service';
import { translationMarker as t } from '../texts/translation-marker';
import { BACK_BUTTON } from './back-button';
import type { DialogRef, ModalDialogOptions } from './dialog.types';
import { ModalDialogComponent } from './modal-dialog.component';
import { UnsentData } from './unsent-data';

interface Frame {
  component: ComponentRef<ModalDialogComponent>;
  options: ModalDialogOptions;
}

const elementOf = ({ component }: Frame): Element => component.location.nativeElement;

/**
 * The open dialogs, one over the other. Pages open their dialogs with `ventanas()`.
 *
 * A message or question of the app never covers a professional: it leaves the screen when a professional comes, and returns
 * unchanged when it would cover nobody. A window of the app with a form returns after the patient has left the room.
 */
@Injectable({ providedIn: 'root' })
export class ModalDialogInstanceService {
  private readonly appRef = inject(ApplicationRef);
  private readonly environmentInjector = inject(EnvironmentInjector);
  private readonly unsentData = inject(UnsentData);
  private readonly sala = inject(SalaEnPantalla);
  /** The dialogs on the screen, the lowest first. */
  private frames: Frame[] = [];
  /** The app's own dialogs, hidden while a consultation has the screen. */
  private withheld: Frame[] = [];
  /** True for a dialog that may be on the screen now. */
  private readonly fits = computed(() => {
    const [free, noRoom] = [this.sala.libre(), this.sala.quien() === 'sesion'];
    return ({ options }: Frame) => this.ownerOf(options) !== 'app' || (options.stays ? free : noRoom);
  });
  private readonly opened = new Subject<void>();
  /** Emits when a new dialog covers everything else. */
  readonly opened$ = this.opened.asObservable();
  private readonly closed = new Subject<void>();
  /** Emits when one or more dialogs have left the screen. */
  readonly closed$ = this.closed.asObservable();

  constructor() {
    // When the session ends during a consultation, the consultation continues, and the windows of its page stay open.
    inject(PersonScope).ended$.subscribe(() => this.closeWhere((options) => this.sala.quien() === 'sesion' || this.ownerOf(options) !== 'page'));
    effect(() => {
      const fits = this.fits();
      untracked(() => this.arrange(fits));
    });
  }

  open(options: ModalDialogOptions): DialogRef {
    // Requests that fail together give the same message, and the patient reads it once.
    const said = options.stays && options.message && JSON.stringify(options.message);
    if (said) this.closeWhere(({ stays, message }) => !!stays && JSON.stringify(message) === said);
    const component = createComponent(ModalDialogComponent, { environmentInjector: this.environmentInjector });
    const frame: Frame = { component, options };
    const close = () => this.end([frame]);
    component.setInput('options', options);
    component.instance.finished.subscribe(close);
    component.instance.dismissed.subscribe(() => void this.dismiss(frame));
    component.instance.lost.subscribe(() => this.showAgainFrom(frame));
    this.appRef.attachView(component.hostView);
    if (this.fits()(frame)) this.show(frame);
    else this.withheld.push(frame);
    const unregister = options.injector?.get(DestroyRef).onDestroy(close);
    if (unregister) component.onDestroy(unregister);
    return {
      isOpen: () => this.all().includes(frame),
      close,
      answer: new Promise((resolve) => component.onDestroy(() => resolve(component.instance.answer))),
    };
  }

  /** The dialog over all others. */
  top = (): Element | null => this.frames.at(-1)?.component.location.nativeElement.querySelector('dialog') ?? null;

  shows = (content: ModalDialogOptions['content']) => this.all().some(({ options }) => options.content === content);

  /**
   * True while a dialog waits for the patient, even a hidden one, and while something is being sent, because a message about
   * the result may follow.
   */
  isWaiting = () => this.unsentData.requests.size > 0 || this.all().length > 0;

  /** True while a hidden message must still be read by the signed-in patient. */
  isWithholding = () => this.withheld.some(({ options }) => options.stays);

  /** Closes the messages that the next message may replace. Windows and messages that must be read stay open. */
  closeAnyExistingModalDialog(): void {
    this.closeWhere(({ content, stays }) => !content && !stays);
  }

  closeWhere(test: (options: ModalDialogOptions) => boolean): void {
    this.end(this.all().filter(({ options }) => test(options)));
  }

  /**
   * Closes the topmost dialog for Back, if Back may close it: a window with a cross, a message with a single button, which then
   * counts as read, or a question of the page, which gets no answer. In any other dialog, Back presses "Cancelar".
   */
  dismissal(): (() => void) | undefined {
    const frame = this.frames.at(-1)!;
    const { showCloseButton, actionButtons, content, progress, stays } = frame.options;
    const closes = !!showCloseButton || actionButtons?.length === 1 || !(content || progress || stays);
    if (closes) return () => frame.component.instance.close();
    const cancel = elementOf(frame).querySelector<HTMLElement>(BACK_BUTTON);
    return cancel ? () => cancel.click() : undefined;
  }

  /**
   * Asks whether the patient may leave everything on the screen, or only these places: yes at once when nothing would be lost,
   * otherwise the patient decides.
   */
  async mayGo(places?: (place: Element) => boolean): Promise<boolean> {
    if (!this.unsentData.exists(places)) return true;
    this.closeAnyExistingModalDialog();
    const sending = this.unsentData.isSending();
    const { answer, close } = this.open({
      message: sending
        ? t('Todavía se está enviando. Si sales ahora y falla, perderás lo que has rellenado.')
        : t('Si sales ahora, perderás lo que has rellenado.'),
      actionButtons: [
        { text: t('Salir'), buttonClass: 'btn btn-danger', answer: true },
        { text: t('Seguir aquí'), buttonClass: 'btn btn-primary' },
      ],
      showCloseButton: true,
    });
    // The question also closes when the progress dialog closes, because the patient then reads the result.
    const ending = sending ? this.closed.subscribe(close) : null;
    const leaves = await answer;
    ending?.unsubscribe();
    // The page may have closed meanwhile, because a professional has called.
    if (leaves !== true || !this.unsentData.exists(places)) return false;
    this.unsentData.forget(places);
    return true;
  }

  private async dismiss(frame: Frame): Promise<void> {
    const { component, options } = frame;
    if (await this.mayGo((place) => elementOf(frame).contains(place))) component.instance.end(options.closeAnswer);
  }

  /** Tells who opened a window. Nobody opens the question about leaving a form, so it has no owner. */
  private ownerOf({ injector }: ModalDialogOptions): 'page' | 'app' | 'question' {
    if (!injector) return 'question';
    return injector === this.environmentInjector ? 'app' : 'page';
  }

  private all = () => [...this.withheld, ...this.frames];

  private show(frame: Frame): void {
    const { component } = frame;
    this.frames.push(frame);
    document.body.append(elementOf(frame));
    component.changeDetectorRef.detectChanges();
    component.instance.show();
    this.opened.next();
  }

  private hide(frames: Frame[]): void {
    const shown = this.frames.filter((frame) => frames.includes(frame));
    this.frames = this.frames.filter((frame) => !frames.includes(frame));
    for (const { component } of shown.reverse()) component.instance.hide();
    if (shown.length) this.closed.next();
  }

  private arrange(fits: (frame: Frame) => boolean): void {
    // A professional who calls does not wait for the question about leaving a form.
    if (this.sala.quien() !== 'sesion') this.closeWhere((options) => this.ownerOf(options) === 'question');
    const [known, returning] = [this.all(), this.withheld.filter(fits)];
    const hidden = known.filter((frame) => !fits(frame));
    this.hide(hidden);
    this.withheld = hidden;
    for (const frame of returning) this.show(frame);
  }

  /** Shows the dialogs above again too, because the browser puts the latest one on top. */
  private showAgainFrom(frame: Frame): void {
    if (!this.frames.includes(frame)) return;
    for (const { component } of this.frames.slice(this.frames.indexOf(frame))) {
      component.instance.hide();
      component.instance.show();
    }
  }

  private end(frames: Frame[]): void {
    this.hide(frames);
    this.withheld = this.withheld.filter((frame) => !frames.includes(frame));
    for (const { component } of frames) component.destroy();
  }
}
