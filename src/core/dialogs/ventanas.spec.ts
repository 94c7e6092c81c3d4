/*
 * Checks `Ventanas` through real dialogs in the document: the tests open them, press their buttons
 * or end them from outside, then look at what the promises give and what is left on the screen.
 * Each test has a new child injector as the owner, so destroying it ends that owner alone.
 * `ModalDialogService` comes from the parent injector and lives on, so the dialogs are closed
 * through it after a test.
 */
import { ChangeDetectionStrategy, Component, createEnvironmentInjector, EnvironmentInjector, inject, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { PersonScope } from '../auth/person-scope';
import { Ventana } from './dialog.types';
import { ModalDialogService } from './modal-dialog.service';
import { Ventanas } from './ventanas';

@Component({ template: '<button type="button" (click)="ventana.cerrar(dia())">Elegir</button>', changeDetection: ChangeDetectionStrategy.OnPush })
class DiaComponent {
  /**
   * The instance created last, so that a test can still reach it after its window has closed.
   */
  static ultima: DiaComponent;
  readonly dia = input(7);
  readonly ventana = inject<Ventana<number>>(Ventana);
  constructor() {
    DiaComponent.ultima = this;
  }
}

let owner: EnvironmentInjector;
let ventanas: Ventanas;
const root = () => TestBed.inject(ModalDialogService);
const abiertas = () => document.querySelectorAll('dialog').length;
const textos = () => [...document.querySelectorAll('.dialogo__cuerpo')].map((cuerpo) => cuerpo.textContent!.trim());
/**
 * Presses the first match in document order, so with several dialogs open it reaches the earliest
 * one. Throws when nothing matches.
 */
const pulsar = (selector: string) => document.querySelector<HTMLElement>(`dialog ${selector}`)!.click();

beforeEach(() => {
  owner = createEnvironmentInjector([], TestBed.inject(EnvironmentInjector));
  ventanas = new Ventanas(owner);
});
afterEach(() => root().closeAll());

describe('without an answer from the patient, the result is not a yes, a no or "read"', () => {
  // Functions, because the table is built before `beforeEach` has set `owner` and `ventanas`.
  const finales: [string, () => unknown][] = [
    ['the owner goes', () => owner.destroy()],
    ['the owner closes it', () => ventanas.cerrar()],
    ['another message replaces it', () => root().openDialog('Necesitas conexión')],
    ['everything is closed', () => root().closeAll()],
    ['the person leaves', () => TestBed.inject(PersonScope).end()],
  ];

  it.each(finales)('a question, when %s', async (_, terminar) => {
    const respuesta = ventanas.preguntar('¿Anular?');
    terminar();
    expect(await respuesta).toBeUndefined();
  });

  it.each(finales)('a notice, when %s', async (_, terminar) => {
    const leido = ventanas.avisar('Anulada', { showCloseButton: true });
    terminar();
    expect(await leido).toBe(false);
  });
});

it('messages of the app wait for the patient, whatever else opens and wherever the patient goes', async () => {
  const leido = root().avisar('Enviada');
  void ventanas.preguntar('¿Anular?');
  root().openDialog('Necesitas conexión');
  root().openDialog('Necesitas conexión');
  expect(textos()).toEqual(['Enviada', 'Necesitas conexión']);
  void ventanas.avisar('No se pudo recuperar la lista');
  root().closeOverPage();
  expect(textos()).toEqual(['Enviada', 'Necesitas conexión']);
  pulsar('footer button');
  expect(await leido).toBe(true);
});

it('an answer after the window has closed causes no error', async () => {
  // The class itself, not a promise of it, opens at once, so `ultima` is set before the owner
  // goes.
  const respuesta = ventanas.abrir(DiaComponent);
  owner.destroy();
  DiaComponent.ultima.ventana.cerrar(12);
  expect(await respuesta).toBeUndefined();
});

it('the cross counts as reading a notice, and answers a window only when its opener says so', async () => {
  // The argument runs first, so the window is already open when its cross is pressed. Content that
  // is still loading would not be there yet.
  const conLaCruz = <T>(respuesta: Promise<T>) => (pulsar('.btn-close'), respuesta);
  expect(await conLaCruz(ventanas.avisar('Anulada', { showCloseButton: true }))).toBe(true);
  expect(await conLaCruz(ventanas.preguntar('¿Anular?', { showCloseButton: true }))).toBeUndefined();
  expect(await conLaCruz(ventanas.abrir(DiaComponent))).toBeUndefined();
  // Zero shows that a falsy answer is not taken for a missing one.
  expect(await conLaCruz(ventanas.abrir(DiaComponent, { cruz: 0 }))).toBe(0);
});

it('a window that is opened twice appears once, and only the first caller gets its typed answer', async () => {
  // Both calls are made while the component is still loading. The check for an open window comes
  // after loading, so the second call finds the window of the first.
  const abrir = () => ventanas.abrir(Promise.resolve(DiaComponent), { inputs: { dia: 12 } });
  const [primera, segunda] = [abrir(), abrir()];
  expectTypeOf(primera).toEqualTypeOf<Promise<number | undefined>>();
  // Awaited first, because `primera` settles only when the button is pressed.
  expect(await segunda).toBeUndefined();
  expect(abiertas()).toBe(1);
  pulsar('.dialogo__cuerpo button');
  expect(await primera).toBe(12);
});

it('after the owner has gone, nothing opens, the messages of others stay, and running work still ends', async () => {
  // Still loading when the owner goes, so it is refused only when it is about to open.
  const enCamino = ventanas.abrir(Promise.resolve(DiaComponent));
  root().openDialog('Guardado');
  ventanas.cerrar();
  owner.destroy();
  // @ts-expect-error An input of the wrong type.
  const mal = ventanas.abrir(DiaComponent, { inputs: { dia: 'doce' } });
  // @ts-expect-error An input that the component does not have.
  const ajena = ventanas.abrir(DiaComponent, { inputs: { mes: 3 } });
  expect(await Promise.all([enCamino, mal, ajena, ventanas.avisar('Fallo')])).toEqual([undefined, undefined, undefined, false]);
  expect(await ventanas.progreso(Promise.resolve(3), 'Cargando')).toBe(3);
  expect(document.body.textContent).toMatch(/^\s*Guardado\s*Aceptar\s*$/);
});

it('a progress dialog closes when the work fails', async () => {
  const trabajo = ventanas.progreso(Promise.reject('fallo'), 'Cargando');
  expect(abiertas()).toBe(1);
  await expect(trabajo).rejects.toBe('fallo');
  // `progreso` closes the dialog in a `finally`, before the caller sees the failure, so no further
  // wait is needed.
  expect(abiertas()).toBe(0);
});
