import { NgTemplateOutlet } from '@angular/common';
import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  ElementRef,
  forwardRef,
  input,
  model,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { focusedByPatient } from '@core/dialogs/app-focus';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { CargandoComponent } from '../peticiones/cargando.component';
import type { Carga } from '../peticiones/carga';
import { textosDe, type Campo, type Falta } from './campo';
import { CampoControlDirective, MARCO, type Marco } from './campo-control.directive';
import { OnlyNumberDirective, reescribir } from './only-number.directive';

/**
 * A field with its label and its faults, which screen readers hear with it. Left empty it is a text box:
 *
 *     <app-campo nombre="nif" [etiqueta]="'Introduce tu DNI/NIE' | translate" [campo]="form.nif" />
 *
 * Else it frames the control that it is given, which binds its own value; as a `grupo`, several boxes or radio buttons:
 *
 *     <app-campo nombre="centro" obligatorio [etiqueta]="'Centro:' | translate" [campo]="form.centro">
 *       <select campoControl name="centro" [(ngModel)]="form.centro.valor">…</select>
 *     </app-campo>
 *
 * A button in it stands beside the control, and what has `campoNota` beside the label.
 * A page with a model of its own gives `[(valor)]` and `[errores]` in place of `[campo]`.
 */
@Component({
  selector: 'app-campo',
  templateUrl: './campo.component.html',
  imports: [CampoControlDirective, CargandoComponent, NgTemplateOutlet, OnlyNumberDirective, TranslateDirective, TranslatePipe],
  providers: [{ provide: MARCO, useExisting: forwardRef(() => CampoComponent) }],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: {
    class: 'campo',
    '[attr.role]': 'grupo() && etiqueta() ? "group" : null',
    '[attr.aria-labelledby]': 'grupo() && etiqueta() ? nombre() + "-etiqueta" : null',
    '(focusout)': 'campo()?.tocado?.set(true)',
  },
})
export class CampoComponent implements Marco {
  readonly nombre = input.required<string>();
  /** None for a box that stands in its own label. */
  readonly etiqueta = input('');
  readonly campo = input<Pick<Campo<unknown>, 'errores' | 'fijo' | 'tocado'>>();
  readonly errores = input<Falta>();
  /** What it offers to choose from. Until that is there the field says so, and asks for it again when the patient enters it. */
  readonly lista = input<Pick<Carga<unknown>, 'estado' | 'pedirSiFalta'>>();
  /** Says that it is right, too. */
  readonly correcto = input(false);
  readonly obligatorio = input(false, { transform: booleanAttribute });
  readonly grupo = input(false, { transform: booleanAttribute });

  // Of the text box

  readonly valor = model('');
  /** A password can be looked at. */
  readonly tipo = input<'text' | 'tel' | 'email' | 'date' | 'password'>('text');
  /** Several lines. */
  readonly filas = input(0);
  readonly maximo = input<number | null>(null);
  /** Says how many characters are left. */
  readonly contador = input(false, { transform: booleanAttribute });
  readonly marcador = input('');
  readonly soloDigitos = input(false, { transform: booleanAttribute });
  /** Sets apart what is typed: "ES91 2100…". */
  readonly formato = input<(texto: string) => string>();
  readonly soloLectura = input(false, { transform: booleanAttribute });
  readonly autocompletar = input('off');
  /** The patient has entered it. A focus that the app gives, or gives back, does not count. */
  readonly enfocado = output();

  readonly falloPropio = signal('');
  readonly textos = computed(() => textosDe(this.falloPropio() || (this.campo()?.errores() ?? this.errores())));
  /** Without a control of its own, a field holds a text. */
  private readonly escrito = computed(() => (this.campo() as Campo | undefined)?.valor);
  protected readonly texto = computed(() => (this.escrito() ?? this.valor)());
  protected readonly carRes = computed(() => this.maximo()! - this.texto().length);
  protected readonly visible = signal(false);
  private readonly caja = viewChild<ElementRef<HTMLInputElement | HTMLTextAreaElement>>('caja');

  constructor() {
    // A box that holds the text already is left alone. The value of an e-mail address is without the blanks that stand around it:
    // written back, it would take them away, and throw the caret to the start.
    effect(() => {
      const [caja, texto] = [this.caja()?.nativeElement, this.texto()];
      if (caja && caja.value !== texto) caja.value = texto;
    });
  }

  protected entrar(): void {
    if (focusedByPatient()) this.enfocado.emit();
  }

  /** Whoever enters it asks for its list. The button that says so goes, and the focus is not to go with it. */
  protected volver(entrada: HTMLElement): void {
    entrada.querySelector<HTMLElement>('select, input')?.focus();
  }

  protected escribir(caja: HTMLInputElement | HTMLTextAreaElement): void {
    const formato = this.formato();
    if (formato) reescribir(caja as HTMLInputElement, formato);
    this.escrito()?.set(caja.value);
    this.valor.set(caja.value);
  }
}
