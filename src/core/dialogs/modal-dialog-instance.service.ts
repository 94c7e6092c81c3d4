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
 * The dialogs that are open, one over the other. Pages open theirs with `ventanas()`.
 *
 * What the app itself tells or asks lies over no professional: it leaves the screen as one comes, and is there again, as it was, once nobody
 * is covered. A window of its own, with a form, is there again once the room has been left.
 */
@Injectable({ providedIn: 'root' })
export class ModalDialogInstanceService {
  private readonly appRef = inject(ApplicationRef);
  private readonly environmentInjector = inject(EnvironmentInjector);
  private readonly sinEnviar = inject(SinEnviar);
  private readonly sala = inject(SalaEnPantalla);
  /** On screen, the lowest first. */
  private frames: Frame[] = [];
  /** The app's own, while a consultation has the screen. */
  private withheld: Frame[] = [];
  /** Whether there is room for it on screen. */
  private readonly cabe = computed(() => {
    const [libre, sinSala] = [this.sala.libre(), this.sala.quien() === 'sesion'];
    return ({ options }: Frame) => this.ownerOf(options) !== 'app' || (options.stays ? libre : sinSala);
  });
  private readonly opened = new Subject<void>();
  /** A dialog lies over all else now. */
  readonly opened$ = this.opened.asObservable();
  private readonly closed = new Subject<void>();
  /** One or more dialogs have left the screen. */
  readonly closed$ = this.closed.asObservable();

  constructor() {
    // A consultation goes on, and so do the windows of its page.
    inject(PersonScope).ended$.subscribe(() => this.closeWhere((options) => this.sala.quien() === 'sesion' || this.ownerOf(options) !== 'page'));
    effect(() => {
      const cabe = this.cabe();
      untracked(() => this.repartir(cabe));
    });
  }

  open(options: ModalDialogOptions): DialogRef {
    // Requests that fail together say the same: it is read once.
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

  /** The one that lies over all others. */
  top = (): Element | null => this.frames.at(-1)?.component.location.nativeElement.querySelector('dialog') ?? null;

  shows = (content: ModalDialogOptions['content']) => this.all().some(({ options }) => options.content === content);

  /** Something waits for the patient's word, on screen or not, or is about to: how a send ends. */
  isWaiting = () => this.sinEnviar.enCamino.size > 0 || this.all().length > 0;

  /** Whoever is signed in has still to read it, once there is room. */
  retiene = () => this.withheld.some(({ options }) => options.stays);

  /** Ends the messages that give way to the next one, and leaves windows and what is still to be read. */
  closeAnyExistingModalDialog(): void {
    this.closeWhere(({ content, stays }) => !content && !stays);
  }

  closeWhere(test: (options: ModalDialogOptions) => boolean): void {
    this.end(this.all().filter(({ options }) => test(options)));
  }

  /** Whether Back closes the topmost window. It does if that has a cross, or is a page's message: then it reads it, or answers no. */
  dismissTopmost(): boolean {
    const top = this.frames.at(-1);
    if (!top) return false;
    const { showCloseButton, content, progress, stays } = top.options;
    const cierra = !!showCloseButton || !(content || progress || stays);
    if (cierra) top.component.instance.close();
    return cierra;
  }

  /** Whether the patient may leave all that is on screen, or these places: at once where nothing would be lost, else if they say so. */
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
    // With the progress of what is sent the question ends, too: what came of it is told then.
    const fin = enCamino ? this.closed.subscribe(close) : null;
    const sale = await answer;
    fin?.unsubscribe();
    // Its page may have gone meanwhile, for a professional who calls.
    if (sale !== true || !this.sinEnviar.hay(places)) return false;
    this.sinEnviar.olvidar(places);
    return true;
  }

  private async dismiss(frame: Frame): Promise<void> {
    const { component, options } = frame;
    if (await this.mayGo((place) => elementOf(frame).contains(place))) component.instance.end(options.closeAnswer);
  }

  /** Whose window it is. The question whether a form may be left is its own: nobody has opened it. */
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
    // A professional who calls waits for no answer to whether a form may be left.
    if (this.sala.quien() !== 'sesion') this.closeWhere((options) => this.ownerOf(options) === 'question');
    const [todos, vuelven] = [this.all(), this.withheld.filter(cabe)];
    const sobran = todos.filter((frame) => !cabe(frame));
    this.hide(sobran);
    this.withheld = sobran;
    for (const frame of vuelven) this.show(frame);
  }

  /** The browser lays what it shows last on top. */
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
