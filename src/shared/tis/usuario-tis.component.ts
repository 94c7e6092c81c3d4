import { ChangeDetectionStrategy, Component } from '@angular/core';
import { translationMarker } from '../../core/texts/translation-marker';

/** The patient's health card. The header opens it, and so does the home page of the phone. */
@Component({ selector: 'usuario-tis', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class UsuarioTisComponent {
  static readonly titulo = translationMarker('Códigos de tarjeta');
}
