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
import type { DialogRef, ModalDialogOptions } from './dialog.types';
import { ModalDialogComponent } from './modal-dialog.component';
import { SinEnviar } from './sin-enviar';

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
  private readonly sinEnviar = inject(SinEnviar);
  private readonly sala = inject(SalaEnPantalla);
  /** The dialogs on the screen, the lowest first. */
  private frames: Frame[] = [];
  /** The app's own dialogs, hidden while a consultation has the screen. */
  private withheld: Frame[] = [];
  /** True for a dialog that may be on the screen now. */
  private readonly cabe = computed(() => {
    const [libre, sinSala] = [this.sala.libre(), this.sala.quien() === 'sesion'];
    return ({ options }: Frame) => this.ownerOf(options) !== 'app' || (options.stays ? libre : sinSala);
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
      const cabe = this.cabe();
      untracked(() => this.repartir(cabe));
    });
  }

  open(options: ModalDialogOptions): DialogRef {
    // Requests that fail together give the same message, and the patient reads it once.
    const dicho = options.stays && options.message && JSON.stringify(options.message);
    if (dicho) this.closeWhere(({ stays, message }) => !!stays && JSON.stringify(message) === dicho);
    const component = createComponent(ModalDialogComponent, { environmentInjector: this.environmentInjector });
    const frame: Frame = { component, options };
    const close = () => this.end([frame]);
    component.setInput('options', options);
    component.instance.finished.subscribe(close);
    component.instance.dismissed.subscribe(() => void this.dismiss(frame));
    component.instance.lost.subscribe(() => this.showAgainFrom(frame));
    this.appRef.attachView(component.hostView);
    if (this.cabe()(frame)) this.show(frame);
    else this.withheld.push(frame);
    const alIrse = options.injector?.get(DestroyRef).onDestroy(close);
    if (alIrse) component.onDestroy(alIrse);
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
  isWaiting = () => this.sinEnviar.enCamino.size > 0 || this.all().length > 0;

  /** True while a hidden message must still be read by the signed-in patient. */
  retiene = () => this.withheld.some(({ options }) => options.stays);

  /** Closes the messages that the next message may replace. Windows and messages that must be read stay open. */
  closeAnyExistingModalDialog(): void {
    this.closeWhere(({ content, stays }) => !content && !stays);
  }

  closeWhere(test: (options: ModalDialogOptions) => boolean): void {
    this.end(this.all().filter(({ options }) => test(options)));
  }

  /**
   * Closes the topmost dialog for Back, if Back may close it: a window with a cross, a message with a single button, which then
   * counts as read, or a question of the page, which gets no answer.
   */
  cierre(): (() => void) | undefined {
    const { component, options } = this.frames.at(-1)!;
    const { showCloseButton, actionButtons, content, progress, stays } = options;
    const cierra = !!showCloseButton || actionButtons?.length === 1 || !(content || progress || stays);
    return cierra ? () => component.instance.close() : undefined;
  }

  /**
   * Asks whether the patient may leave everything on the screen, or only these places: yes at once when nothing would be lost,
   * otherwise the patient decides.
   */
  async mayGo(places?: (place: Element) => boolean): Promise<boolean> {
    if (!this.sinEnviar.hay(places)) return true;
    this.closeAnyExistingModalDialog();
    const enCamino = this.sinEnviar.enviando();
    const { answer, close } = this.open({
      message: enCamino
        ? t('Todavía se está enviando. Si sales ahora y falla, perderás lo que has rellenado.')
        : t('Si sales ahora, perderás lo que has rellenado.'),
      actionButtons: [
        { text: t('Salir'), buttonClass: 'btn btn-danger', answer: true },
        { text: t('Seguir aquí'), buttonClass: 'btn btn-primary' },
      ],
      showCloseButton: true,
    });
    // The question also closes when the progress dialog closes, because the patient then reads the result.
    const fin = enCamino ? this.closed.subscribe(close) : null;
    const sale = await answer;
    fin?.unsubscribe();
    // The page may have closed meanwhile, because a professional has called.
    if (sale !== true || !this.sinEnviar.hay(places)) return false;
    this.sinEnviar.olvidar(places);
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
    const abiertos = this.frames.filter((frame) => frames.includes(frame));
    this.frames = this.frames.filter((frame) => !frames.includes(frame));
    for (const { component } of abiertos.reverse()) component.instance.hide();
    if (abiertos.length) this.closed.next();
  }

  private repartir(cabe: (frame: Frame) => boolean): void {
    // A professional who calls does not wait for the question about leaving a form.
    if (this.sala.quien() !== 'sesion') this.closeWhere((options) => this.ownerOf(options) === 'question');
    const [todos, vuelven] = [this.all(), this.withheld.filter(cabe)];
    const sobran = todos.filter((frame) => !cabe(frame));
    this.hide(sobran);
    this.withheld = sobran;
    for (const frame of vuelven) this.show(frame);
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
