/*
 * Edits the telephone and the e-mail address in a window, while the typed values live in a
 * separate class that outlasts it. The form works on the signals of that class, so reopening the
 * window on the same page shows what was typed before. On submit, the fields are checked, the data
 * is sent, the session is updated and the window closes, in that order. Any step that fails leaves
 * the window open.
 */
import { ChangeDetectionStrategy, Component, inject, Injectable, signal } from '@angular/core';
import { ConfiguracionService } from '@core/api/configuracion.service';
import { Ventana } from '@core/dialogs/dialog.types';
import { GlobalService } from '@core/session/global.service';
import { checkIfDone } from '@core/session/check-if-done';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { alEscribir, campo, exige } from '@shared/formularios/campo';
import { telefono } from '@shared/formularios/escritura';
import { formulario } from '@shared/formularios/formulario';
import { envio } from '@shared/peticiones/envio';
import { CampoComponent } from '@shared/formularios/campo.component';
import { esCorreo, esTelefono } from '@shared/formularios/validadores';

const ENVIO = {
  titulo: t('Datos personales'),
  progreso: t('Enviando...'),
  fallo: t('No se ha podido guardar los datos personales. Inténtalo de nuevo más tarde.'),
  exito: t('Datos modificados correctamente.'),
};

/** The typed data that has not been sent yet. The page provides it, so it survives when the window closes. */
@Injectable()
export class ContactoEscrito {
  /**
   * A snapshot taken when the class is created. Later changes in the session do not overwrite what
   * the patient is typing.
   */
  private readonly datos = inject(GlobalService).globalData();
  readonly formTelefono = signal(telefono.leer(this.datos.telefono ?? ''));
  readonly formCorreo = signal(this.datos.email ?? '');
}

/** The telephone and the e-mail address for Velmora's own notices. The window stays open until they are saved. */
@Component({
  selector: 'editar-contacto',
  template: `
    <form novalidate (submit)="modificarDatosPersonales($event)">
      <p translate>
        El teléfono y correo electrónico proporcionados serán usados para enviarte notificaciones exclusivamente de tu Velmora (no para citaciones de
        Atención Especializada ni de Atención Primaria).
      </p>
      <app-campo nombre="telefono" tipo="telefono" [etiqueta]="'Teléfono (preferiblemente móvil)' | translate" [campo]="form.telefono" />
      <app-campo nombre="correo" tipo="email" [etiqueta]="'Correo electrónico' | translate" [maximo]="320" [campo]="form.correo" />
      <div class="acciones">
        <button type="button" data-back class="btn btn-outline-primary" (click)="ventana.cerrar()" translate>Cancelar</button>
        <button type="submit" class="btn btn-default" translate>Modificar</button>
      </div>
    </form>
  `,
  imports: [CampoComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EditarContactoComponent {
  /**
   * Must come before the form, whose initialiser already reads its two signals.
   */
  private readonly escrito = inject(ContactoEscrito);
  private readonly globalService = inject(GlobalService);
  private readonly configuracionService = inject(ConfiguracionService);
  private readonly envio = envio();
  private readonly checkIfDone = checkIfDone();
  protected readonly ventana = inject(Ventana);

  protected readonly form = formulario({
    telefono: campo(this.escrito.formTelefono, exige(t('Debes indicar un teléfono móvil válido'), esTelefono)),
    correo: campo(this.escrito.formCorreo, exige(t('El correo electrónico no es válido'), esCorreo), alEscribir),
  });

  protected async modificarDatosPersonales(event: Event): Promise<void> {
    // Without this, the browser would submit the form itself and reload the app.
    event.preventDefault();
    if (!this.form.comprobar()) return;
    const { kelnu, datosRepresentante, revisaDatos } = this.globalService.globalData();
    // Inside this method, this constant hides the imported telefono helper of the same name.
    const [telefono, email] = [this.form.telefono.valor(), this.form.correo.valor()];
    // The e-mail address goes before the telephone here, but setDatosPersonales below takes the
    // telephone first. Both are plain text, so the compiler would not notice a swap. The last
    // argument is false only when revisaDatos is exactly 0; 1 gives true, and so does a missing
    // value.
    const peticion = this.configuracionService.saveDatosPersonalesConfiguracion(
      kelnu ?? null,
      datosRepresentante?.kelnu ?? null,
      email,
      telefono,
      revisaDatos !== 0,
    );
    // Saving the same data twice does no harm.
    if (!(await this.envio.enviar(peticion.pipe(this.checkIfDone(() => peticion)), ENVIO))) return;
    // Reached only after a successful save, so the session never shows data that the service did
    // not accept. It uses the values read before sending, not whatever the fields hold by now.
    this.globalService.setDatosPersonales(telefono, email);
    this.ventana.cerrar();
  }
}
