import { ChangeDetectionStrategy, Component, Directive, input } from '@angular/core';
import { TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import type { Carga } from '../peticiones/carga';
import { campo, exige, type Campo } from './campo';
import { CampoComponent } from './campo.component';
import { SugerenciasComponent, type Sugerencia } from './sugerencias.component';

/** The typed text, or the chosen record. */
export type Lugar = string | Sugerencia;

// An address may be any text; a centre must be one that exists.
export const campoDomicilio = (valor: string) => campo<Lugar>(valor, exige(t('Debes introducir el domicilio')));
export const campoLocalidad = (valor: string) => campo<Lugar>(valor, exige(t('Debes introducir una localidad')));
export const centroSugerido = exige<Lugar>(
  t('Debes seleccionar un centro de Atención primaria entre los sugeridos en la búsqueda'),
  (centro) => typeof centro !== 'string',
);

/** `<input-domicilio [campo]="form.domicilio" [lista]="calles" />`, with its label and its error text. */
@Directive()
abstract class CampoSugerencias {
  readonly campo = input.required<Campo<Lugar>>();
  readonly lista = input.required<Carga<readonly Sugerencia[]>>();
}

/** A street. */
@Component({
  selector: 'input-domicilio',
  template: `
    <app-campo (focusin)="lista().pedirSiFalta()" obligatorio nombre="input-domicilio" [etiqueta]="'Domicilio' | translate" [campo]="campo()">
      <input-sugerencias [sugerencias]="lista().datos()" [(valor)]="campo().valor" />
    </app-campo>
  `,
  imports: [CampoComponent, SugerenciasComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InputDomicilioComponent extends CampoSugerencias {}

/** A town or a village. */
@Component({
  selector: 'input-localidad',
  template: `
    <app-campo (focusin)="lista().pedirSiFalta()" obligatorio nombre="input-localidad" [etiqueta]="'Localidad' | translate" [campo]="campo()">
      <input-sugerencias [sugerencias]="lista().datos()" [(valor)]="campo().valor" />
    </app-campo>
  `,
  imports: [CampoComponent, SugerenciasComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InputLocalidadComponent extends CampoSugerencias {}

/** A health centre. Once the patient has chosen one, the value is its record. */
@Component({
  selector: 'input-centro-ap',
  template: `
    <app-campo obligatorio nombre="input-centro-ap" [etiqueta]="'Centro de Salud:' | translate" [campo]="campo()" [lista]="lista()">
      <input-sugerencias
        registro
        valeEscrito
        [placeholder]="'Busca un centro de Atención Primaria...' | translate"
        [sugerencias]="lista().datos()"
        [(valor)]="campo().valor"
      />
    </app-campo>
  `,
  imports: [CampoComponent, SugerenciasComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InputCentroApComponent extends CampoSugerencias {}
