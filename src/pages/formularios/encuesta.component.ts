import { ChangeDetectionStrategy, Component, DestroyRef, ElementRef, inject, Injector, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Router } from '@angular/router';
import { FormService } from '@core/api/formularios/form.service';
import { GlobalService } from '@core/session/global.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { EnvioService } from '@shared/peticiones/envio.service';
import { CampoComponent } from '@shared/formularios/campo.component';
import { mostrarFallo } from '@shared/pantalla/desplazar';
import { preguntas, type Pregunta, type Respuestas } from './preguntas';

const ENVIO = {
  titulo: t('Tu opinión nos ayuda a mejorar'),
  progreso: t('Guardando...'),
  fallo: t('No se pudo enviar la encuesta. Vuelve a intentarlo.'),
  exito: t('La encuesta se envió con éxito.'),
};

/** What the patient thinks of the app. Whoever has it pending answers, or puts it off, before anything else. */
@Component({
  selector: 'app-encuesta',
  templateUrl: './encuesta.component.html',
  styleUrl: './encuesta.component.scss',
  imports: [CampoComponent, FormsModule, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EncuestaComponent {
  private readonly envioService = inject(EnvioService);
  private readonly formService = inject(FormService);
  private readonly globalService = inject(GlobalService);
  private readonly router = inject(Router);
  private readonly injector = inject(Injector);
  private readonly destroyRef = inject(DestroyRef);
  private readonly formulario = viewChild.required<ElementRef<HTMLElement>>('formulario');

  protected readonly carMax = 500;
  protected readonly preguntas = preguntas;
  protected readonly sinEdad = t('Debes indicar la edad');
  protected readonly sexOpts = [
    { value: '', label: t('Selecciona sexo') },
    { value: 'H', label: t('Hombre') },
    { value: 'M', label: t('Mujer') },
  ];

  protected readonly respuestas = signal<Respuestas>({ p1: '', p2: '', p3_1: '', p3_2: '', p4_1: '', p4_2: '', sexo: '', edad: null, p5: null });
  /** The patient has been in the field. */
  protected readonly edadVista = signal(false);
  /** Shows what is wrong; before the first attempt hardly anything is. */
  protected readonly enviado = signal(false);

  protected responder<C extends keyof Respuestas>(campo: C, valor: Respuestas[C]): void {
    this.respuestas.update((respuestas) => ({ ...respuestas, [campo]: valor }));
  }

  protected elegir({ campo, detalle }: Pregunta, valor: string): void {
    this.responder(campo, valor);
    if (detalle && valor !== detalle.tras) this.responder(detalle.campo, '');
  }

  protected sinExplicar({ campo, detalle }: Pregunta): boolean {
    return !!detalle && this.respuestas()[campo] === detalle.tras && !this.respuestas()[detalle.campo];
  }

  protected async submitForm(): Promise<void> {
    this.enviado.set(true);
    const { sexo, edad } = this.respuestas();
    const completa = sexo && edad && preguntas.every((pregunta) => this.respuestas()[pregunta.campo] && !this.sinExplicar(pregunta));
    if (!completa) return mostrarFallo(this.formulario().nativeElement, this.injector);
    this.globalService.cambiar({ encuesta: 2 });
    const enviada = await this.envioService.enviar(this.formService.save('enviarEncuesta', this.respuestas()), ENVIO);
    if (enviada) this.salir();
  }

  protected noSubmitForm(): void {
    this.globalService.cambiar({ encuesta: 2 });
    this.salir();
  }

  private salir(): void {
    if (!this.destroyRef.destroyed) void this.router.navigateByUrl('/inicio');
  }
}
