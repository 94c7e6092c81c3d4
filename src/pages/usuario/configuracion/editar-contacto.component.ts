import { ChangeDetectionStrategy, Component, inject, input, linkedSignal, type WritableSignal } from '@angular/core';
import { ConfiguracionService } from '@core/api/configuracion.service';
import { ModalDialogComponent } from '@core/dialogs/modal-dialog.component';
import { GlobalService } from '@core/session/global.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { alEscribir, campo, exige } from '@shared/formularios/campo';
import { formulario } from '@shared/formularios/formulario';
import { EnvioService } from '@shared/peticiones/envio.service';
import { CampoComponent } from '@shared/formularios/campo.component';
import { esCorreo, esTelefono } from '@shared/formularios/validadores';

const ENVIO = {
  titulo: t('Datos personales'),
  progreso: t('Enviando...'),
  fallo: t('No se ha podido guardar los datos personales. Inténtalo de nuevo más tarde.'),
  exito: t('Datos modificados correctamente.'),
};

/** Telephone and e-mail for Velmora's own notices. The window stays until they are saved. */
@Component({
  selector: 'editar-contacto',
  template: `
    <form novalidate (submit)="modificarDatosPersonales($event)">
      <p translate>
        El teléfono y correo electrónico proporcionados serán usados para enviarte notificaciones exclusivamente de tu Velmora (no para citaciones de
        Atención Especializada ni de Atención Primaria).
      </p>
      <app-campo
        nombre="telefono"
        tipo="tel"
        autocompletar="tel-national"
        [soloDigitos]="true"
        [etiqueta]="'Teléfono (preferiblemente móvil)' | translate"
        [maximo]="9"
        [campo]="form.telefono"
        (valorChange)="formTelefono().set($event)"
      />
      <app-campo
        nombre="correo"
        tipo="email"
        autocompletar="email"
        [etiqueta]="'Correo electrónico' | translate"
        [maximo]="320"
        [campo]="form.correo"
        (valorChange)="formCorreo().set($event)"
      />
      <div class="acciones">
        <button type="button" class="btn btn-outline-primary" (click)="dialogo.end()" translate>Cancelar</button>
        <button type="submit" class="btn btn-default" translate>Modificar</button>
      </div>
    </form>
  `,
  imports: [CampoComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EditarContactoComponent {
  readonly formTelefono = input.required<WritableSignal<string>>();
  readonly formCorreo = input.required<WritableSignal<string>>();

  private readonly globalService = inject(GlobalService);
  private readonly configuracionService = inject(ConfiguracionService);
  private readonly envioService = inject(EnvioService);
  protected readonly dialogo = inject(ModalDialogComponent);

  protected readonly form = formulario({
    telefono: campo(
      linkedSignal(() => this.formTelefono()()),
      exige(t('Debes indicar un teléfono móvil válido'), esTelefono),
    ),
    correo: campo(
      linkedSignal(() => this.formCorreo()()),
      exige(t('El correo electrónico no es válido'), esCorreo),
      alEscribir,
    ),
  });

  protected async modificarDatosPersonales(event: Event): Promise<void> {
    event.preventDefault();
    if (!this.form.comprobar()) return;
    const { kelnu, datosRepresentante, revisaDatos } = this.globalService.globalData();
    const [telefono, email] = [this.form.telefono.valor(), this.form.correo.valor()];
    const peticion = this.configuracionService.saveDatosPersonalesConfiguracion(
      kelnu ?? null,
      datosRepresentante?.kelnu ?? null,
      email,
      telefono,
      revisaDatos !== 0,
    );
    if (!(await this.envioService.enviar(peticion, ENVIO))) return;
    this.globalService.setDatosPersonales(telefono, email);
    this.dialogo.end();
  }
}
