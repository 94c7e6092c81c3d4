import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, Injector, signal, viewChild } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { FormService } from '@core/api/formularios/form.service';
import type { Incidencia } from '@core/api/formularios/formularios.records';
import { CredencialAcceso } from '@core/config/app-constants';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { EnvioService } from '@shared/peticiones/envio.service';
import { CampoDescripcionComponent } from '@shared/formularios/contacto/campo-descripcion.component';
import { DatosContactoComponent } from '@shared/formularios/contacto/datos-contacto.component';
import { mostrarFallo } from '@shared/pantalla/desplazar';
import { ConfirmacionEnvio } from './confirmacion-envio';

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
  private readonly envioService = inject(EnvioService);
  private readonly formService = inject(FormService);
  private readonly i18nService = inject(I18nService);
  private readonly confirmacion = inject(ConfirmacionEnvio);
  private readonly injector = inject(Injector);
  private readonly credencialAccesoUsuario = inject(GlobalService).globalData().credencialAcceso;
  private readonly formulario = viewChild.required<ElementRef<HTMLElement>>('formulario');
  private readonly contacto = viewChild.required(DatosContactoComponent);

  protected readonly descripcion = signal('');
  protected readonly sinDescripcion = computed(() => (this.descripcion() ? null : t('Debes introducir una descripción de la incidencia encontrada')));
  /** Shows what is wrong; before the first attempt nothing is. */
  protected readonly enviado = signal(false);

  protected async submitForm(): Promise<void> {
    this.enviado.set(true);
    if (!this.contacto().completo() || this.sinDescripcion()) return mostrarFallo(this.formulario().nativeElement, this.injector);
    const incidencia: Incidencia = {
      ...this.contacto().datos(),
      descripcion: this.descripcion(),
      idioma: this.i18nService.getCurrentLanguage(),
    };
    if (!(await this.envioService.enviar(this.formService.save('enviarIncidenciaNueva', incidencia), ENVIO))) return;
    const conCopia = this.credencialAccesoUsuario !== CredencialAcceso.kelnuFechaOEquivalente;
    this.confirmacion.mostrar(conCopia ? incidencia.correo : '');
  }
}
