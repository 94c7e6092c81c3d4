import { ChangeDetectionStrategy, Component, inject, output } from '@angular/core';
import { Ventana } from '@core/dialogs/dialog.types';
import { GlobalService } from '@core/session/global.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { alEscribir, campo, exige } from '../formularios/campo';
import { CampoComponent } from '../formularios/campo.component';
import { formulario } from '../formularios/formulario';
import { esCorreo } from '../formularios/validadores';

/**
 * The content of a window that offers a document: the patient sends it to an e-mail address, or opens it. The element's own
 * content explains the document.
 *
 *     <documento-por-correo (enviar)="enviarA($event)" (ver)="abrir()"><p translate>Puedes enviar …</p></documento-por-correo>
 */
@Component({
  selector: 'documento-por-correo',
  templateUrl: './documento-por-correo.component.html',
  imports: [CampoComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentoPorCorreoComponent {
  /** The e-mail address. */
  readonly enviar = output<string>();
  readonly ver = output();

  protected readonly ventana = inject(Ventana);
  protected readonly form = formulario({
    correo: campo('', exige(t('El correo electrónico no es válido'), esCorreo), alEscribir).fijar(inject(GlobalService).globalData().email ?? ''),
  });
}
