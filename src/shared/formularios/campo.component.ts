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
import { cifras, dni, EscrituraDirective, telefono, type Escritura } from './escritura';
import { trasPulsar } from './pulsacion';

type Tipo = 'text' | 'tel' | 'telefono' | 'dni' | 'email' | 'date' | 'password';

/** The kind of field decides how the text is read, and what the browser may fill in. */
const TIPOS: Partial<Record<Tipo, { caja?: Tipo; escritura?: Escritura; autocompletar?: AutoFill }>> = {
  telefono: { caja: 'tel', escritura: telefono, autocompletar: 'tel-national' },
  dni: { caja: 'text', escritura: dni },
  email: { autocompletar: 'email' },
};

/**
 * A field with its label and its error texts, which screen readers read together. Without content it is a text box:
 *
 *     <app-campo nombre="nif" [etiqueta]="'Introduce tu DNI/NIE' | translate" [campo]="form.nif" />
 *
 * With content, it frames the control inside, which binds its own value. With `grupo`, it frames several checkboxes or radio
 * buttons:
 *
 *     <app-campo nombre="centro" obligatorio [etiqueta]="'Centro:' | translate" [campo]="form.centro">
 *       <select campoControl name="centro" [(ngModel)]="form.centro.valor">…</select>
 *     </app-campo>
 *
 * A button inside it is beside the control. An element with `campoNota` is beside the label.
 * A page with its own model gives `[(valor)]` and `[errores]` instead of `[campo]`.
 */
@Component({
  selector: 'app-campo',
  templateUrl: './campo.component.html',
  imports: [CampoControlDirective, CargandoComponent, EscrituraDirective, NgTemplateOutlet, TranslateDirective, TranslatePipe],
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
  /** Empty for a checkbox that is in its own label. */
  readonly etiqueta = input('');
  readonly campo = input<Pick<Campo<unknown>, 'errores' | 'fijo' | 'tocado'>>();
  readonly errores = input<Falta>();
  /** The list that the field offers. While it is missing, the field says so, and asks for it again when the patient enters the field. */
  readonly lista = input<Pick<Carga<unknown>, 'estado' | 'pedirSiFalta'>>();
  /**
   * True while the patient is writing in it. The error is visible at once, and a screen reader reads it when the patient
   * leaves the field.
   */
  readonly escribiendo = input(false);
  /** True when the value is right: the field then says so. */
  readonly correcto = input(false);
  readonly obligatorio = input(false, { transform: booleanAttribute });
  readonly grupo = input(false, { transform: booleanAttribute });

  // Inputs of the text box

  readonly valor = model('');
  /** A telephone or a DNI is read in whatever form the patient writes it; a password can be made visible. */
  readonly tipo = input<Tipo>('text');
  /** The number of lines; 0 for a single-line box. */
  readonly filas = input(0);
  readonly maximo = input<number | null>(null);
  /** Shows how many characters are left. */
  readonly contador = input(false, { transform: booleanAttribute });
  readonly marcador = input('');
  /** Accepts only digits, at most `maximo`. */
  readonly soloDigitos = input(false, { transform: booleanAttribute });
  /** How the text is read, for a format that only this page has. */
  readonly escritura = input<Escritura>();
  readonly soloLectura = input(false, { transform: booleanAttribute });
  /** Without this, the browser offers the patient's own telephone and e-mail. */
  readonly autocompletar = input<AutoFill>();
  /** The patient has entered the field. A focus that the app itself sets or restores does not count. */
  readonly enfocado = output();

  readonly falloPropio = signal('');
  readonly cortado = signal(false);
  readonly textos = trasPulsar(() => textosDe(this.falloPropio() || (this.campo()?.errores() ?? this.errores())));
  protected readonly estadoLista = trasPulsar(() => this.lista()?.estado());
  protected readonly deSuTipo = computed(() => TIPOS[this.tipo()] ?? {});
  protected readonly tipoCaja = computed(() => this.deSuTipo().caja ?? this.tipo());
  protected readonly comoLee = computed(
    () => this.escritura() ?? (this.soloDigitos() ? cifras(this.maximo() ?? undefined) : this.deSuTipo().escritura),
  );
  /** Without a control inside, the field's value is a text. */
  private readonly escrito = computed(() => (this.campo() as Campo | undefined)?.valor);
  protected readonly texto = computed(() => (this.escrito() ?? this.valor)());
  protected readonly carRes = computed(() => this.maximo()! - this.texto().length);
  protected readonly visible = signal(false);
  private readonly caja = viewChild<ElementRef<HTMLInputElement | HTMLTextAreaElement>>('caja');

  constructor() {
    // A box that already has the text is left alone. The browser gives the value of an e-mail box without the blanks around it:
    // writing that value back would delete the blanks, and move the caret to the start.
    effect(() => {
      const [caja, texto] = [this.caja()?.nativeElement, this.texto()];
      if (caja && caja.value !== texto) caja.value = texto;
    });
  }

  protected entrar(): void {
    if (focusedByPatient()) this.enfocado.emit();
  }

  /**
   * "Reintentar" moves the focus to the control, and that asks for the list again. Otherwise the focus would be lost: the
   * button disappears.
   */
  protected volver(entrada: HTMLElement): void {
    entrada.querySelector<HTMLElement>('select, input')?.focus();
  }

  protected escribir(caja: HTMLInputElement | HTMLTextAreaElement): void {
    this.escrito()?.set(caja.value);
    this.valor.set(caja.value);
  }
}
