/*
 * Presses a dialog button whose action throws, then one whose action succeeds, and expects the
 * dialog to finish just once.
 */
import { TestBed } from '@angular/core/testing';
import { ModalDialogComponent } from './modal-dialog.component';
import type { ModalDialogButton } from './dialog.types';

describe('a dialog', () => {
  it('accepts the next click after an action that failed', async () => {
    const frame = TestBed.createComponent(ModalDialogComponent);
    const end = vi.fn();
    frame.componentRef.setInput('options', {});
    frame.componentInstance.finished.subscribe(end);
    const press = (onAction: ModalDialogButton['onAction']) => frame.componentInstance['doAction']({ text: 'Aceptar', onAction });
    const broken = () => {
      throw new Error('broken');
    };
    // A synchronous throw never reaches `settle()`, so the press itself rejects. The `finally`
    // still clears `busy`; otherwise the next press would be ignored.
    await expect(press(broken)).rejects.toThrow('broken');
    await press(() => true);
    expect(end).toHaveBeenCalledOnce();
  });
});
