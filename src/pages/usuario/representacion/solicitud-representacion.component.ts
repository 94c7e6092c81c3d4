import { afterNextRender, ChangeDetectionStrategy, Component, computed, ElementRef, inject, Injector, signal, viewChild } from '@angular/core';
import { FormControl, Validators } from '@angular/forms';
import { Router } from '@angular/router';
import { map } from 'rxjs';
import type { SolicitudRepresentacion } from '@core/api/paciente/paciente.datos.records';
import { PacienteService } from '@core/api/paciente/paciente.service';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { carga } from '@shared/peticiones/carga';
import { CampoComponent } from '@shared/formularios/campo.component';
import { scrollToElement } from '@shared/pantalla/desplazar';
import { documentos, MIB } from '@shared/subidas/limites';
import { UploadFileComponent } from '@shared/subidas/upload-file.component';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { CargandoComponent } from '@shared/peticiones/cargando.component';

const EXITO = [
  t('Envío realizado con éxito.'),
  t('Recibirás una copia de la solicitud en tu correo electrónico.'),
  t('La solicitud no se aplicará inmediatamente. Recogeremos tu solicitud y ésta será tramitada por el Servicio Orvanio de Salud-Kerlatza.'),
];

/** Asks the health service for the right to act for somebody, with the papers that prove it. */
@Component({
  selector: 'solicitud-representacion',
  templateUrl: './solicitud-representacion.component.html',
  imports: [CampoComponent, CargandoComponent, TituloPaginaComponent, TranslateDirective, TranslatePipe, UploadFileComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SolicitudRepresentacionComponent {
  private readonly router = inject(Router);
  private readonly injector = inject(Injector);
  private readonly pacienteService = inject(PacienteService);
  private readonly modalDialogService = inject(ModalDialogService);
  protected readonly i18nService = inject(I18nService);
  protected readonly datos = inject(GlobalService).globalData;

  protected readonly maxFileSize = 30 * MIB;
  protected readonly mimeTypes = documentos;
  protected readonly tituloUpload = t('Selecciona el documento que deseas subir para para acreditar la representación.');
  protected readonly subtituloUpload = t('Formatos permitidos: doc(x), rtf, odt, pdf, jp(e)g, png, tif. Límite de tamaño: 30MB.');
  protected readonly avisoContacto = t(
    'Si realizas cambios sobre tus datos de contacto en la sección "Configuración" del menú de usuario, se actualizarán automaticamente para el usuario representado.',
  );

  protected readonly tipos = carga(
    () => this.pacienteService.getTiposReprepresentacion().pipe(map((tipos) => (tipos.length ? tipos : sinTipos()))),
    () => this.showError(),
  );

  protected readonly kelnuRepresentado = signal('');
  protected readonly tipoRepresentacion = signal('');
  protected readonly enviado = signal(false);
  protected readonly kelnuValido = computed(() => /^\d{8}$/.test(this.kelnuRepresentado()));
  protected readonly correoValido = computed(() => !!this.datos().email && !Validators.email(new FormControl(this.datos().email)));
  protected readonly telefonoValido = computed(() => !!this.datos().telefono && this.datos().telefono!.length <= 9);

  private readonly formulario = viewChild<ElementRef<HTMLElement>>('formulario');
  private readonly adjuntos = viewChild(UploadFileComponent);

  protected async subidaSolicitud(event: Event): Promise<void> {
    event.preventDefault();
    this.enviado.set(true);
    const adjuntos = this.adjuntos()!;
    const completa = this.kelnuValido() && !!this.tipoRepresentacion() && this.correoValido() && this.telefonoValido();
    if (!adjuntos.comprobar() || !completa) return this.mostrarFallo();
    const solicitud: SolicitudRepresentacion = {
      kelnuRepresentado: this.kelnuRepresentado(),
      tipoRepresentacion: this.tipoRepresentacion(),
      idioma: this.i18nService.getCurrentLanguage(),
    };
    if ((await adjuntos.subir(solicitud, t('Envío de solicitud'))) === null) return;
    const exito = EXITO.map((frase) => `<p>${this.i18nService.instant(frase)}</p>`).join('');
    await this.modalDialogService.openDialog(exito, t('Confirmación'), 'info').closed;
    this.irAInicio();
  }

  protected irAInicio = () => void this.router.navigate(['inicio']);

  /** The form is longer than a screen: the first thing that is missing comes into view. */
  private mostrarFallo(): void {
    const mostrar = () => scrollToElement(this.formulario()!.nativeElement.querySelector('.no-file, .is-invalid')!);
    afterNextRender(mostrar, { injector: this.injector });
  }

  private showError(): void {
    void this.modalDialogService.openDialog(t('No se pudo recuperar el formulario. Inténtalo más tarde.')).closed.then(this.irAInicio);
  }
}

/** Without a kind to choose, nothing can be asked for. */
function sinTipos(): never {
  throw new Error('No kinds of representation');
}
