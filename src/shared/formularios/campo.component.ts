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

/** What a field asks for says how it is read, and what the browser may fill in. */
const TIPOS: Partial<Record<Tipo, { caja?: Tipo; escritura?: Escritura; autocompletar?: AutoFill }>> = {
  telefono: { caja: 'tel', escritura: telefono, autocompletar: 'tel-national' },
  dni: { caja: 'text', escritura: dni },
  email: { autocompletar: 'email' },
};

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
  /** None for a box that stands in its own label. */
  readonly etiqueta = input('');
  readonly campo = input<Pick<Campo<unknown>, 'errores' | 'fijo' | 'tocado'>>();
  readonly errores = input<Falta>();
  /** What it offers to choose from. Until that is there the field says so, and asks for it again when the patient enters it. */
  readonly lista = input<Pick<Carga<unknown>, 'estado' | 'pedirSiFalta'>>();
  /** Somebody is in the middle of it. Its fault is seen at once, and read out when they leave it. */
  readonly escribiendo = input(false);
  /** Says that it is right, too. */
  readonly correcto = input(false);
  readonly obligatorio = input(false, { transform: booleanAttribute });
  readonly grupo = input(false, { transform: booleanAttribute });

  // Of the text box

  readonly valor = model('');
  /** A telephone or a DNI is read however it is written; a password can be looked at. */
  readonly tipo = input<Tipo>('text');
  /** Several lines. */
  readonly filas = input(0);
  readonly maximo = input<number | null>(null);
  /** Says how many characters are left. */
  readonly contador = input(false, { transform: booleanAttribute });
  readonly marcador = input('');
  /** As many as `maximo`. */
  readonly soloDigitos = input(false, { transform: booleanAttribute });
  /** For a text of a form that only this page knows. */
  readonly escritura = input<Escritura>();
  readonly soloLectura = input(false, { transform: booleanAttribute });
  /** By itself the browser offers the patient's own telephone and e-mail. */
  readonly autocompletar = input<AutoFill>();
  /** The patient has entered it. A focus that the app gives, or gives back, does not count. */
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
    this.escrito()?.set(caja.value);
    this.valor.set(caja.value);
  }
}
