import { booleanAttribute, ChangeDetectionStrategy, Component, computed, input, model, output, signal } from '@angular/core';
import { TranslatePipe } from '@core/texts/translate';

/**
 * A text field with its label and its faults, which screen readers hear with it. A password can be looked at.
 *
 *     <app-campo nombre="nif" [etiqueta]="'Introduce tu DNI/NIE' | translate" [(valor)]="nif" [errores]="errorNif()" />
 */
@Component({
  selector: 'app-campo',
  templateUrl: './campo.component.html',
  imports: [TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CampoComponent {
  readonly nombre = input.required<string>();
  readonly etiqueta = input.required<string>();
  readonly valor = model('');
  /** What is wrong, as it is to be read; nothing while the field looks right. */
  readonly errores = input<string | readonly string[] | null>();
  /** Says that it is right, too. */
  readonly correcto = input(false);
  readonly tipo = input<'text' | 'tel' | 'email' | 'date' | 'password'>('text');
  readonly maximo = input<number | null>(null);
  readonly marcador = input('');
  readonly soloDigitos = input(false, { transform: booleanAttribute });
  /** Sets apart what is typed: "ES91 2100…". The caret stays behind the figure that it stood behind. */
  readonly formato = input<(texto: string) => string>();
  readonly soloLectura = input(false, { transform: booleanAttribute });
  readonly obligatorio = input(false, { transform: booleanAttribute });
  readonly autocompletar = input('off');
  readonly enfocado = output();

  protected readonly visible = signal(false);
  protected readonly textos = computed(() => [this.errores() ?? []].flat());

  protected escribir(campo: HTMLInputElement): void {
    // Keyboards of phones send no single keys, so a wrong one is taken back here.
    if (this.soloDigitos() && /\D$/.test(campo.value)) campo.value = campo.value.slice(0, -1);
    const formato = this.formato();
    if (formato) {
      const cifras = campo.value.slice(0, campo.selectionStart ?? undefined).replace(/\D/g, '').length;
      campo.value = formato(campo.value);
      const hasta = new RegExp(`^(\\D*\\d){${cifras}}`).exec(campo.value)?.[0].length ?? campo.value.length;
      campo.setSelectionRange(hasta, hasta);
    }
    this.valor.set(campo.value);
  }
}
