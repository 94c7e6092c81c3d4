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
import { cerrarExplicacion } from './explicacion-abierta';

let count = 0;

/** For this long, the dialog ignores presses after a button has refused. */
const REFUSAL = 250;

/**
 * The frame of every dialog. It uses the browser's own modal dialog, which covers everything, keeps the focus inside, gives
 * it back, and hides the page from screen readers.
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
  /** Emits when the patient wants to close the dialog, by the cross or in another way that means the same. */
  readonly dismissed = output();
  /** Emits when the browser has closed the dialog by itself. */
  readonly lost = output();
  answer: unknown;
  /** Several dialogs can be open at once, and each needs its own id. */
  protected readonly id = `dialogo-${++count}`;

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
      // Enter answers a message, but never confirms a dangerous action at once. Without this focus, the browser would begin at
      // the cross, which comes first.
      const button = dialog.querySelector<HTMLElement>('footer button:not(.btn-danger)') ?? dialog.querySelector<HTMLElement>('footer button');
      button?.focus({ preventScroll: true });
    }
    // The patient reads the dialog from its first line, wherever the browser has put the focus. Safari scrolls there a moment later.
    const toTop = () => (dialog.scrollTop = 0);
    toTop();
    setTimeout(toTop);
  }

  /** The focus returns to where it was before. */
  hide(): void {
    closeDialog(this.dialog().nativeElement);
  }

  /** The content may answer late, when a request ends after its window has closed. */
  end(answer?: unknown): void {
    if (this.destroyRef.destroyed) return;
    this.answer = answer;
    this.finished.emit();
  }

  close(): void {
    if (!this.busy()) this.dismissed.emit();
  }

  /** Escape must not reach the browser, because the browser would close a dialog that needs an answer. An open explanation closes first. */
  protected escape(event: Event): void {
    if (event.defaultPrevented) return;
    event.preventDefault();
    if (!cerrarExplicacion(this.dialog().nativeElement)) this.dismiss();
  }

  /**
   * The phone's back button also asks to close, sometimes for several dialogs at once: only the top dialog answers. A file
   * chooser that closes without a file sends the same event, which is not for the dialog.
   */
  protected cancel(event: Event): void {
    const dialog = this.dialog().nativeElement;
    if (event.target !== dialog) return;
    event.preventDefault();
    if (dialog.matches('modal-dialog:last-of-type > *')) this.dismiss();
  }

  /** A browser without `closedby` closes the dialog at the second Escape, whatever the page says. */
  protected closed(): void {
    if (!this.dialog().nativeElement.open) this.lost.emit();
  }

  /** A selection of text may end beside the dialog. Only a press that also began there closes the dialog. */
  protected backdropClick({ target }: MouseEvent): void {
    const dialog = this.dialog().nativeElement;
    if (target === dialog && this.pressed === dialog) this.dismiss();
  }

  private dismiss(): void {
    if (this.dismissible()) this.close();
  }

  /** Runs one action at a time, so a double click does nothing twice. */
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

/** When an observable ends without a value, another dialog has told the patient. This dialog then only accepts the next click. */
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
