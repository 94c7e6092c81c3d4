import { NgComponentOutlet, NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  ElementRef,
  Injector,
  input,
  output,
  signal,
  TemplateRef,
  viewChild,
  type Type,
} from '@angular/core';
import { firstValueFrom, isObservable } from 'rxjs';
import { TranslatePipe } from '../texts/translate';
import type { ModalDialogButton, ModalDialogOptions, Outcome } from './modal-dialog.service';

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
  closedByPatient = false;
  /** Several lie over each other, and each has its own name. */
  protected readonly id = `dialogo-${++abiertos}`;

  protected readonly buttons = computed(() => this.options().actionButtons ?? []);
  protected readonly template = computed(() =>
    this.options().content instanceof TemplateRef ? (this.options().content as TemplateRef<unknown>) : null,
  );
  protected readonly component = computed(() => (this.template() ? null : (this.options().content as Type<unknown> | undefined)));
  protected readonly injector = computed(() => {
    const parent = this.options().injector;
    return parent && Injector.create({ parent, providers: [{ provide: ModalDialogComponent, useValue: this }] });
  });
  protected readonly busy = signal(false);
  private readonly dialog = viewChild.required<ElementRef<HTMLDialogElement>>('dialog');

  show(): void {
    this.dialog().nativeElement.showModal?.();
  }

  /** The focus goes back to where it was. */
  hide(): void {
    this.dialog().nativeElement.close?.();
  }

  end(): void {
    this.finished.emit();
  }

  protected close(): void {
    if (this.busy()) return;
    this.closedByPatient = true;
    this.end();
  }

  /** Escape must not reach the browser, which would close a dialog that wants an answer. */
  protected escape(event: Event): void {
    if (event.defaultPrevented) return;
    event.preventDefault();
    this.dismiss();
  }

  /** A phone's way back asks the same. So does a file chooser that is left without a file, and means only itself. */
  protected cancel(event: Event): void {
    if (event.target !== this.dialog().nativeElement) return;
    event.preventDefault();
    this.dismiss();
  }

  /** Of a double click, the first one opened the dialog; the second must not close it. */
  protected backdropClick(event: MouseEvent): void {
    if (event.target === this.dialog().nativeElement && event.detail < 2) this.dismiss();
  }

  private dismiss(): void {
    if (this.options().showCloseButton === true) this.close();
  }

  /** One action at a time; a double click does nothing twice. */
  protected async doAction({ onAction }: ModalDialogButton): Promise<void> {
    if (this.busy()) return;
    this.busy.set(true);
    try {
      const outcome = onAction ? onAction() : true;
      if (outcome === true) return this.end();
      const result = await settle(outcome);
      if (result === 'done') return this.end();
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
    return (await firstValueFrom(outcome, { defaultValue: REFUSAL })) === REFUSAL ? 'open' : 'done';
  } catch {
    return 'refused';
  }
}
