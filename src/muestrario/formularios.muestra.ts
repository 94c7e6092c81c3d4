/*
 * Holds the data for a page that tries the form fields, whose markup is in the HTML template.
 * `form` groups the fields made with the app's own form helpers, while `datos` and `repetida` are
 * plain values. The three lists of suggestions are fixed and go through `lista`, so they have the
 * shape of a loaded request without calling a server.
 */
import { JsonPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { of } from 'rxjs';
import { campo } from '@shared/formularios/campo';
import { CampoControlDirective } from '@shared/formularios/campo-control.directive';
import { CampoComponent } from '@shared/formularios/campo.component';
import {
  campoDomicilio,
  campoLocalidad,
  InputCentroApComponent,
  InputDomicilioComponent,
  InputLocalidadComponent,
  centroSugerido,
  type Lugar,
} from '@shared/formularios/campo-sugerencias.component';
import { formulario } from '@shared/formularios/formulario';
import { carga } from '@shared/peticiones/carga';
import type { Sugerencia } from '@shared/formularios/sugerencias.component';
import {
  CustomMinMaxDirective,
  OnlyNumberDirective,
  PasswordValidatorDirective,
  PhoneValidatorDirective,
  ValidateDniDirective,
} from '@shared/formularios/validadores.directives';

@Component({
  templateUrl: './formularios.muestra.html',
  imports: [
    CampoComponent,
    CampoControlDirective,
    InputCentroApComponent,
    InputDomicilioComponent,
    InputLocalidadComponent,
    CustomMinMaxDirective,
    FormsModule,
    JsonPipe,
    OnlyNumberDirective,
    PasswordValidatorDirective,
    PhoneValidatorDirective,
    ValidateDniDirective,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormulariosMuestra {
  /**
   * `domicilio` and `localidad` have builders of their own; `centro` is built with the general
   * `campo`, and takes `centroSugerido` as its second argument.
   */
  protected readonly form = formulario({ domicilio: campoDomicilio(''), localidad: campoLocalidad(''), centro: campo<Lugar>('', centroSugerido) });
  /**
   * A plain object and not a signal: with OnPush, the view shows a change made by a template
   * event, but not by itself one made later from other code.
   */
  protected datos: Record<string, any> = { renta: '1' };
  protected repetida = '';
  protected readonly localidades = lista([
    { id: '1', nombre: 'Zubialde', nombreConMunicipio: 'Zubialde (Orvania)' },
    { id: '2', nombre: 'Artea', nombreConMunicipio: 'Artea (Lekumendi)' },
    { id: '3', nombre: 'Orbe', nombreConMunicipio: 'Orbe (Orvania)' },
  ]);
  /**
   * Fifteen streets in reverse alphabetical order: code 79 is "O", so i = 0 gives "CALLE MAYOR O"
   * and i = 14 gives code 65, "CALLE MAYOR A".
   */
  protected readonly calles = lista(
    Array.from({ length: 15 }, (_, i) => ({
      id: String(i),
      nombre: `CALLE MAYOR ${String.fromCharCode(79 - i)}`,
      localidad: { nombreConMunicipio: 'Zubialde (Orvania)' },
    })),
  );
  /**
   * The first name is also the beginning of the second, so the text "Centro de Salud Leku" fits
   * both; only the id tells them apart.
   */
  protected readonly centros = lista([
    { id: 'a', nombre: 'Centro de Salud Leku' },
    { id: 'b', nombre: 'Centro de Salud Leku Eder' },
  ]);
}

/**
 * May stand below the class, because the fields that call it run when an instance is made, after
 * the whole module has loaded. A static field could not use it. `of` gives its value at once and
 * completes.
 */
const lista = (sugerencias: Sugerencia[]) => carga(() => of(sugerencias));
