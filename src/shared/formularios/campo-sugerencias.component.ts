import { ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import { TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { campo, exige, type Campo } from './campo';
import { CampoComponent } from './campo.component';
import { SugerenciasComponent, type Sugerencia } from './sugerencias.component';

/** What was typed, or the record that was chosen. */
export type Lugar = string | Sugerencia;

// An address may be typed freely; a centre must be one of those that exist.
export const campoDomicilio = (valor: string) => campo<Lugar>(valor, exige(t('Debes introducir el domicilio')));
export const campoLocalidad = (valor: string) => campo<Lugar>(valor, exige(t('Debes introducir una localidad')));
export const centroSugerido = exige<Lugar>(
  t('Debes seleccionar un centro de Atención primaria entre los sugeridos en la búsqueda'),
  (centro) => typeof centro !== 'string',
);

const CLASES = {
  'input-domicilio': { etiqueta: t('Domicilio'), ayuda: '', registro: false },
  'input-localidad': { etiqueta: t('Localidad'), ayuda: '', registro: false },
  'input-centro-ap': { etiqueta: t('Centro de Salud:'), ayuda: t('Busca un centro de Atención Primaria...'), registro: true },
};

/** `<input-domicilio [campo]="form.domicilio" [sugerencias]="calles" />`, with its label and its fault. */
@Component({
  selector: 'input-domicilio, input-localidad, input-centro-ap',
  template: `
    <app-campo obligatorio [nombre]="id" [etiqueta]="clase.etiqueta | translate" [campo]="campo()">
      <input-sugerencias
        [sugerencias]="sugerencias()"
        [registro]="clase.registro"
        [placeholder]="clase.ayuda | translate"
        [(valor)]="campo().valor"
      />
    </app-campo>
  `,
  imports: [CampoComponent, SugerenciasComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CampoSugerenciasComponent {
  readonly campo = input.required<Campo<Lugar>>();
  readonly sugerencias = input<readonly Sugerencia[] | null>();

  protected readonly id = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.localName;
  protected readonly clase = CLASES[this.id as keyof typeof CLASES];
}
