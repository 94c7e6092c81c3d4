import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, input } from '@angular/core';
import type { AbstractControl, Validator } from '@angular/forms';
import { TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { Control, esControl, esValidador } from './control';
import { SugerenciasComponent, type Sugerencia } from './sugerencias.component';

/** An address may be typed freely; a centre must be one of those that exist. */
const CAMPOS = {
  'input-domicilio': { etiqueta: t('Domicilio'), ayuda: '', error: t('Debes introducir el domicilio'), registro: false },
  'input-localidad': { etiqueta: t('Localidad'), ayuda: '', error: t('Debes introducir una localidad'), registro: false },
  'input-centro-ap': {
    etiqueta: t('Centro de Salud:'),
    ayuda: t('Busca un centro de Atención Primaria...'),
    error: t('Debes seleccionar un centro de Atención primaria entre los sugeridos en la búsqueda'),
    registro: true,
  },
};

/** `<input-domicilio name="dom" required [(ngModel)]="domicilio" [sugerencias]="calles" />`, with its label and its fault. */
@Component({
  selector: 'input-domicilio, input-localidad, input-centro-ap',
  template: `
    <label class="form-label obligatorio" [for]="id">{{ campo.etiqueta | translate }}</label>
    <input-sugerencias
      [inputId]="id"
      [sugerencias]="sugerencias()"
      [registro]="campo.registro"
      [placeholder]="campo.ayuda | translate"
      [invalido]="falta()"
      [valor]="valor()"
      (valorChange)="cambiar($event)"
      (focusout)="touched()"
    />
    @if (falta()) {
      <p class="campo__error" [id]="id + '-error'">{{ campo.error | translate }}</p>
    }
  `,
  imports: [SugerenciasComponent, TranslatePipe],
  providers: [esControl(() => CampoSugerenciasComponent), esValidador(() => CampoSugerenciasComponent)],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { class: 'campo' },
})
export class CampoSugerenciasComponent extends Control<string | Sugerencia> implements Validator {
  readonly sugerencias = input<readonly Sugerencia[] | null>();

  protected readonly id = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.localName;
  protected readonly campo = CAMPOS[this.id as keyof typeof CAMPOS];
  protected readonly falta = computed(() => this.enviado() && (!this.valor() || !!this.validate({ value: this.valor() })));

  validate = ({ value }: Pick<AbstractControl, 'value'>) => (this.campo.registro && value && typeof value === 'string' ? { sinElegir: true } : null);
}
