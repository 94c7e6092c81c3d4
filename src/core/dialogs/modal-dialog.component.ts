import { NgComponentOutlet, NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  Injector,
  input,
  output,
  signal,
  TemplateRef,
  viewChild,
  type Type,
} from '@angular/core';
import { firstValueFrom, isObservable, map } from 'rxjs';
import { TranslatePipe } from '../texts/translate';
import { closeDialog, openDialog } from './app-focus';
import { Ventana, type ModalDialogButton, type ModalDialogOptions, type Outcome } from './dialog.types';
import { cerrarExplicacion } from './explicacion';

let abiertos = 0;

/** How long a refused button leaves the dialog deaf. */
const REFUSAL = 250;

/**
 * The frame of every dialog. The browser's own modal dialog brings what a frame needs: it lies over everything,
 * keeps the focus inside and gives it back, and hides the page from screen readers.
 */
@Component({
  selector: 'modal-dialog',
  templateUrl: './modal-dialog.component.html',
  imports: [NgComponentOutlet, NgTemplateOutlet, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModalDialogComponent {
  readonly options = input.required<ModalDialogOptions>();
  readonly finished = output();
  /** The patient wants to leave it by the cross, or in another way that means the same. */
  readonly dismissed = output();
  /** The browser has closed it by itself. */
  readonly lost = output();
  answer: unknown;
  /** Several lie over each other, and each has its own name. */
  protected readonly id = `dialogo-${++abiertos}`;

  protected readonly buttons = computed(() => this.options().actionButtons ?? []);
  protected readonly template = computed(() =>
    this.options().content instanceof TemplateRef ? (this.options().content as TemplateRef<unknown>) : null,
  );
  protected readonly component = computed(() => (this.template() ? null : (this.options().content as Type<unknown> | undefined)));
  protected readonly ventana: Ventana<unknown> = { cerrar: (answer) => this.end(answer) };
  protected readonly context = computed(() => ({ ...this.options().inputs, ventana: this.ventana }));
  private readonly ownInjector = inject(Injector);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly injector = computed(() =>
    Injector.create({ parent: this.options().injector ?? this.ownInjector, providers: [{ provide: Ventana, useValue: this.ventana }] }),
  );
  protected readonly message = computed((): { text?: string; paragraphs?: readonly string[]; html?: string } => {
    const { message = '' } = this.options();
    if (typeof message === 'string') return { text: message };
    return 'html' in message ? message : { paragraphs: message };
  });
  protected readonly dismissible = computed(() => this.options().showCloseButton === true);
  protected readonly busy = signal(false);
  protected pressed: EventTarget | null = null;
  private readonly dialog = viewChild.required<ElementRef<HTMLDialogElement>>('dialog');

  show(): void {
    const dialog = this.dialog().nativeElement;
    openDialog(dialog);
    if (!this.options().content) {
      // Enter answers a message, and ends nothing by itself. The browser would begin at the cross, which comes first.
      const button = dialog.querySelector<HTMLElement>('footer button:not(.btn-danger)') ?? dialog.querySelector<HTMLElement>('footer button');
      button?.focus({ preventScroll: true });
    }
    // It is read from its first line on, wherever the browser has gone with the focus.
    dialog.scrollTop = 0;
  }

  /** The focus goes back to where it was. */
  hide(): void {
    closeDialog(this.dialog().nativeElement);
  }

  /** The content may answer late, from a write that ends after its window has gone. */
  end(answer?: unknown): void {
    if (this.destroyRef.destroyed) return;
    this.answer = answer;
    this.finished.emit();
  }

  close(): void {
    if (!this.busy()) this.dismissed.emit();
  }

  /** Escape must not reach the browser, which would close a dialog that wants an answer. An explanation in it closes first. */
  protected escape(event: Event): void {
    if (event.defaultPrevented) return;
    event.preventDefault();
    if (!cerrarExplicacion(this.dialog().nativeElement)) this.dismiss();
  }

  /**
   * A phone's way back asks the same, at times of several dialogs at once: it means the top one. A file chooser that is left
   * without a file asks too, and means only itself.
   */
  protected cancel(event: Event): void {
    const dialog = this.dialog().nativeElement;
    if (event.target !== dialog) return;
    event.preventDefault();
    if (dialog.matches('modal-dialog:last-of-type > *')) this.dismiss();
  }

  /** A browser that does not know `closedby` gives way to a second Escape, whatever the page says. */
  protected closed(): void {
    if (!this.dialog().nativeElement.open) this.lost.emit();
  }

  /** A text may be selected until beside the window: only what was also pressed there leaves it. */
  protected backdropClick({ target }: MouseEvent): void {
    const dialog = this.dialog().nativeElement;
    if (target === dialog && this.pressed === dialog) this.dismiss();
  }

  private dismiss(): void {
    if (this.dismissible()) this.close();
  }

  /** One action at a time; a double click does nothing twice. */
  protected async doAction({ onAction, answer }: ModalDialogButton): Promise<void> {
    if (this.busy()) return;
    this.busy.set(true);
    try {
      const outcome = onAction ? onAction() : true;
      if (outcome === true) return this.end(answer);
      const result = await settle(outcome);
      if (result === 'done') return this.end(answer);
      if (result === 'refused') await new Promise((resolve) => setTimeout(resolve, REFUSAL));
    } finally {
      this.busy.set(false);
    }
  }
}

/** A stream that ends without a value was taken over by another dialog: this one just accepts the next click. */
async function settle(outcome: Outcome): Promise<'done' | 'refused' | 'open'> {
  if (outcome === undefined) return 'open';
  if (outcome === false) return 'refused';
  try {
    if (!isObservable(outcome)) return await Promise.resolve(outcome).then(() => 'done' as const);
    return await firstValueFrom(outcome.pipe(map(() => 'done' as const)), { defaultValue: 'open' });
  } catch {
    return 'refused';
  }
}
