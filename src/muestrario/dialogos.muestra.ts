/*
 * Shows one button for each kind of dialog, and a list of what each one answered. A click hands an
 * entry of `muestras` to `probar`, which calls its `abrir`, waits for the answer and lets `anotar`
 * add a line to the signal `respuestas`. The wizard below it shares nothing with the dialogs: it
 * has its own signals for the current step and for a counter. `HorasMuestra` is the content of the
 * sample window, and can itself open a message.
 */
import { ChangeDetectionStrategy, Component, inject, input, signal } from '@angular/core';
import { FormService } from '@core/api/formularios/form.service';
import { html, Ventana } from '@core/dialogs/dialog.types';
import { ToastService } from '@core/dialogs/toast.service';
import { ventanas } from '@core/dialogs/ventanas';
import { MarcoAsistenteComponent } from '@shared/pantalla/marco-asistente.component';
import { PasosAsistenteComponent } from '@shared/pantalla/pasos-asistente.component';
import { envio } from '@shared/peticiones/envio';

/**
 * One text for three cases: the plain message, the message opened from inside a window, and a
 * sending that fails.
 */
const FALLO = 'No se pudo completar la solicitud. Inténtalo más tarde.';
const ENVIO = { titulo: 'Envío de solicitud', progreso: 'Enviando...', fallo: FALLO, exito: 'Envío realizado con éxito.' };

/**
 * Content for the "Ventana" sample. One button opens a message while this window is open, and the
 * other closes the window with `hora()` as its answer.
 */
@Component({
  selector: 'horas-muestra',
  template: `
    <p>Lo que una página quiera poner en ella. Un mensaje se abre encima y la deja como está.</p>
    <div class="acciones">
      <button type="button" class="btn btn-outline-primary" (click)="fallar()">Fallar</button>
      <button type="button" class="btn btn-default" (click)="ventana.cerrar(hora())">{{ hora() }}</button>
    </div>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HorasMuestra {
  /**
   * Whoever opens this component must pass `hora` in `inputs`, as the "Ventana" sample does with
   * '09:30'. Angular throws when a required input is read without a value.
   */
  readonly hora = input.required<string>();
  /**
   * Comes from the injector of the window that holds this component, so the component cannot be
   * created where nothing provides `Ventana`.
   */
  readonly ventana = inject<Ventana<string>>(Ventana);
  private readonly ventanas = ventanas();

  protected fallar = () => this.ventanas.avisar(FALLO);
}

@Component({
  template: `
    <section class="tarjeta">
      <h1 class="tarjeta__titulo">Diálogos</h1>
      <div class="acciones">
        @for (muestra of muestras; track muestra.nombre) {
          <button type="button" class="btn btn-outline-primary" (click)="probar(muestra)">{{ muestra.nombre }}</button>
        }
      </div>
      <ul id="respuestas">
        @for (respuesta of respuestas(); track $index) {
          <li>{{ respuesta }}</li>
        }
      </ul>
    </section>
    <div class="asistente">
      <pasos-asistente [pasos]="['Datos', 'Cuenta', 'Resumen']" [actual]="paso()" />
      <div class="tarjeta acciones">
        <button type="button" class="btn btn-outline-primary" (click)="veces.set(veces() + 1)">Contar: {{ veces() }}</button>
        <button type="button" class="btn btn-default" (click)="paso.set((paso() + 1) % 3)">Siguiente</button>
      </div>
    </div>
  `,
  imports: [MarcoAsistenteComponent, PasosAsistenteComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DialogosMuestra {
  private readonly ventanas = ventanas();
  private readonly envio = envio();
  private readonly formService = inject(FormService);
  private readonly toastService = inject(ToastService);

  protected readonly respuestas = signal<readonly string[]>([]);
  /**
   * Counts from 0. The button goes 0, 1, 2 and then back to 0, because (2 + 1) % 3 is 0. That 3
   * must stay equal to the number of names given to `pasos`.
   */
  protected readonly paso = signal(0);
  protected readonly veces = signal(0);
  /**
   * Each `abrir` is a function, so nothing opens, and the two seconds of "Progreso" do not start,
   * before the click. `setTimeout` passes its third argument on to `resolve`, so that promise
   * gives 'fin'. "Noticia" gives its `<b>` as a plain string and "Con marcas" wraps it in `html`,
   * to compare the two. The template tracks by `nombre`, so names must differ.
   */
  protected readonly muestras = [
    { nombre: 'Fallo', abrir: () => this.ventanas.avisar(FALLO) },
    { nombre: 'Noticia', abrir: () => this.ventanas.avisar(['Envío realizado con éxito.', 'Un <b> es texto.'], { tipo: 'info' }) },
    { nombre: 'Con marcas', abrir: () => this.ventanas.avisar(html('Ahora representas a <b>Leo</b>.'), { tipo: 'info' }) },
    { nombre: 'Pregunta', abrir: () => this.ventanas.preguntar('¿Quieres anular la cita?', { titulo: 'Anular cita', tipo: 'danger' }) },
    { nombre: 'Ventana', abrir: () => this.ventanas.abrir(HorasMuestra, { title: 'Ventana', inputs: { hora: '09:30' } }) },
    { nombre: 'Progreso', abrir: () => this.ventanas.progreso(new Promise((resolve) => setTimeout(resolve, 2_000, 'fin')), 'Cargando') },
    { nombre: 'Envío', abrir: () => this.enviar() },
    { nombre: 'Tostada', abrir: () => this.toastService.show('Tienes una cita', 'Mañana a las 09:30 en Leku Eder') },
  ];

  /**
   * `await` takes a plain value as well as a promise, so an `abrir` may return either. Only null
   * and undefined become 'sin respuesta'; an answer of false is written as "false". If `abrir`
   * rejects, no line is added.
   */
  protected async probar({ nombre, abrir }: { nombre: string; abrir: () => unknown }): Promise<void> {
    this.anotar(`${nombre}: ${(await abrir()) ?? 'sin respuesta'}`);
  }

  /** Works only for a signed-in patient. */
  private async enviar(): Promise<string | undefined> {
    const hecho = await this.envio.enviar(this.formService.save('enviarSolicitudInformeCentros', { idioma: 'es' }), ENVIO);
    // Null becomes 'fallido' and a truthy result becomes 'hecho'. Undefined passes through
    // unchanged, and `probar` then writes "Envío: sin respuesta".
    return hecho === null ? 'fallido' : hecho && 'hecho';
  }

  private anotar(respuesta: string): void {
    // Builds a new array, because a signal compares by reference: a push into the old one would
    // not refresh the list. Equal answers may repeat, since the template tracks them by index.
    this.respuestas.update((respuestas) => [...respuestas, respuesta]);
  }
}
