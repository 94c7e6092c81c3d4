import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { ventanas } from '@core/dialogs/ventanas';
import { GlobalService } from '@core/session/global.service';
import { PermisosService } from '@core/session/permisos.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { formulario } from '@shared/formularios/formulario';
import { RemoveSaticFooterIOSDirective } from '@shared/pantalla/remove-satic-footer-ios.directive';
import { CargandoComponent } from '@shared/peticiones/cargando.component';
import { ContactoComponent } from './contacto.component';
import { DatosState, SECCIONES } from './datos.state';
import { IdentidadComponent } from './identidad.component';
import { ResumenSolicitudComponent } from './resumen-solicitud.component';

/** The data that the health service has about the patient, and the form to correct it. */
@Component({
  selector: 'app-usuario-datos',
  templateUrl: './usuario-datos.component.html',
  styleUrl: './usuario-datos.component.scss',
  providers: [DatosState],
  imports: [CargandoComponent, ContactoComponent, IdentidadComponent, RemoveSaticFooterIOSDirective, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UsuarioDatosComponent {
  private readonly globalService = inject(GlobalService);
  private readonly permisosService = inject(PermisosService);
  private readonly ventanas = ventanas();
  protected readonly state = inject(DatosState);
  /** Leads the patient to an error, which may be out of view. */
  private readonly form = formulario({});

  /** The reason why this patient may not request changes; empty when they may. */
  protected readonly msgBloqueoEdicion = computed(() =>
    this.permisosService.tiene('datosUsuarioEdicion_block') ? this.globalService.getMsgFromPermission('datosUsuarioEdicion_block') : '',
  );
  protected readonly secciones = [
    { clave: 'identidad', nombre: t('Datos identificativos'), aviso: SECCIONES.identidad.aviso },
    { clave: 'contacto', nombre: t('Datos de contacto'), aviso: SECCIONES.contacto.aviso },
  ] as const;

  protected muestraResumen(event: Event): void {
    event.preventDefault();
    if (!this.state.hayCambios() || !this.form.comprobar(this.state.sinErrores())) return;
    void this.ventanas.abrir(ResumenSolicitudComponent, { title: t('Resumen de la solicitud'), long: true, showCloseButton: false });
  }
}
