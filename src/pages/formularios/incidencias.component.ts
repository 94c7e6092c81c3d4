import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { FormService } from '@core/api/formularios/form.service';
import type { Incidencia } from '@core/api/formularios/formularios.records';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { campo, exige } from '@shared/formularios/campo';
import { formulario } from '@shared/formularios/formulario';
import { envio } from '@shared/peticiones/envio';
import { CampoDescripcionComponent } from '@shared/formularios/contacto/campo-descripcion.component';
import { camposContacto, DatosContactoComponent } from '@shared/formularios/contacto/datos-contacto.component';
import { ConfirmacionEnvio } from '@shared/formularios/contacto/confirmacion-envio';

const ENVIO = {
  titulo: t('Formulario de incidencias'),
  progreso: t('Enviando incidencia...'),
  fallo: t('No se pudo enviar el formulario. Vuelve a intentarlo.'),
};

/** Tells the health service what went wrong while the patient used the app. */
@Component({
  selector: 'app-incidencias',
  templateUrl: './incidencias.component.html',
  providers: [ConfirmacionEnvio],
  imports: [CampoDescripcionComponent, DatosContactoComponent, FormsModule, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IncidenciasComponent {
  private readonly envio = envio();
  private readonly formService = inject(FormService);
  private readonly i18nService = inject(I18nService);
  private readonly confirmacion = inject(ConfirmacionEnvio);
  private readonly soloCitas = inject(GlobalService).soloCitas();
  private readonly contacto = viewChild.required(DatosContactoComponent);

  protected readonly form = formulario({
    ...camposContacto(),
    descripcion: campo('', exige(t('Debes introducir una descripción de la incidencia encontrada'))),
  });

  protected async submitForm(): Promise<void> {
    if (!this.form.comprobar()) return;
    const incidencia: Incidencia = {
      ...this.contacto().datos(),
      descripcion: this.form.descripcion.valor(),
      idioma: this.i18nService.getCurrentLanguage(),
    };
    if (!(await this.envio.enviar(this.formService.save('enviarIncidenciaNueva', incidencia), ENVIO))) return;
    await this.confirmacion.mostrar(this.soloCitas ? '' : incidencia.correo);
  }
}
