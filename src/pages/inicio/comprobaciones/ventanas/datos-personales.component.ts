import { ChangeDetectionStrategy, Component, inject, input, linkedSignal } from '@angular/core';
import { Ventana } from '@core/dialogs/dialog.types';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { alEscribir, campo, exige } from '@shared/formularios/campo';
import { CampoControlDirective } from '@shared/formularios/campo-control.directive';
import { CampoComponent } from '@shared/formularios/campo.component';
import { telefono } from '@shared/formularios/escritura';
import { formulario } from '@shared/formularios/formulario';
import { esCorreo, esTelefono } from '@shared/formularios/validadores';

interface DatosContacto {
  telefono: string;
  email: string;
}

/** The patient's telephone and e-mail address, to confirm or to correct. The patient cannot skip this window. */
@Component({
  selector: 'inicio-datos-personales',
  templateUrl: './datos-personales.component.html',
  imports: [CampoComponent, CampoControlDirective, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DatosPersonalesComponent {
  readonly telefono = input.required<string>();
  readonly email = input.required<string>();
  readonly ventana = inject<Ventana<DatosContacto>>(Ventana);

  protected readonly form = formulario({
    telefono: campo(
      linkedSignal(() => telefono.leer(this.telefono())),
      exige(t('Debes indicar un teléfono válido'), esTelefono),
    ),
    correo: campo(
      linkedSignal(() => this.email()),
      exige(t('El correo electrónico no es válido'), esCorreo),
      alEscribir,
    ),
    checkAutorizo: campo<boolean>(false, exige(t('Debes marcar el check de autorización'))),
  });

  protected guardarDatosPersonales(event: Event): void {
    event.preventDefault();
    if (!this.form.comprobar()) return;
    this.ventana.cerrar({ telefono: this.form.telefono.valor(), email: this.form.correo.valor() });
  }
}
