import { ChangeDetectionStrategy, Component, inject, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { map } from 'rxjs';
import type { SolicitudRepresentacion } from '@core/api/paciente/paciente.datos.records';
import { PacienteService } from '@core/api/paciente/paciente.service';
import type { GlobalData } from '@core/session/global-data';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { campo, exige } from '@shared/formularios/campo';
import { CampoControlDirective } from '@shared/formularios/campo-control.directive';
import { telefono } from '@shared/formularios/escritura';
import { formulario } from '@shared/formularios/formulario';
import { esCorreo } from '@shared/formularios/validadores';
import { carga } from '@shared/peticiones/carga';
import { envio } from '@shared/peticiones/envio';
import { CampoComponent } from '@shared/formularios/campo.component';
import { documentos, MIB } from '@shared/subidas/limites';
import { UploadFileComponent } from '@shared/subidas/upload-file.component';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { CargandoComponent } from '@shared/peticiones/cargando.component';
import { avisarYSalir } from '@shared/peticiones/avisar-y-salir';
import { SOLICITUD_ENVIADA } from '@shared/peticiones/solicitud-enviada';

const EXITO = [
  ...SOLICITUD_ENVIADA,
  t('La solicitud no se aplicará inmediatamente. Recogeremos tu solicitud y ésta será tramitada por el Servicio Orvanio de Salud-Kerlatza.'),
];

/** Asks the health service for the right to act for somebody, with documents that prove it. */
@Component({
  selector: 'solicitud-representacion',
  templateUrl: './solicitud-representacion.component.html',
  imports: [CampoComponent, CampoControlDirective, CargandoComponent, TituloPaginaComponent, TranslateDirective, TranslatePipe, UploadFileComponent],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SolicitudRepresentacionComponent {
  private readonly router = inject(Router);
  private readonly pacienteService = inject(PacienteService);
  private readonly envio = envio();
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
    avisarYSalir(t('No se pudo recuperar el formulario. Inténtalo más tarde.')),
  );

  protected readonly form = formulario({
    kelnuRepresentado: campo('', (kelnu) => {
      if (!/^\d{8}$/.test(kelnu)) return t('Debes introducir un KELNU válido');
      return kelnu === this.datos().kelnu ? t('Este es tu propio KELNU. Escribe el de la persona a la que quieres representar.') : null;
    }),
    tipoRepresentacion: campo('', exige(t('Debes seleccionar un tipo de representación'))),
    contacto: campo<null>(null, () => faltasContacto(this.datos())),
  });

  private readonly adjuntos = viewChild(UploadFileComponent);

  protected async subidaSolicitud(event: Event): Promise<void> {
    event.preventDefault();
    const adjuntos = this.adjuntos()!;
    if (!this.form.comprobar(adjuntos.comprobar())) return;
    const solicitud: SolicitudRepresentacion = {
      kelnuRepresentado: this.form.kelnuRepresentado.valor(),
      tipoRepresentacion: this.form.tipoRepresentacion.valor(),
      idioma: this.i18nService.getCurrentLanguage(),
    };
    if ((await adjuntos.subir(solicitud, t('Envío de solicitud'))) === null) return;
    if (await this.envio.avisar(EXITO, { titulo: t('Confirmación'), tipo: 'info' })) this.irAInicio();
  }

  protected irAInicio = () => void this.router.navigate(['inicio'], { replaceUrl: true });
}

/** Errors in the contact data of the account. The patient corrects them in the settings, not here. */
function faltasContacto({ email, telefono: registrado }: GlobalData): string[] {
  const cifras = telefono.leer(registrado ?? '');
  return [
    ...(esCorreo(email) ? [] : [t('El correo electrónico no es válido')]),
    ...(cifras && cifras.length <= 9 ? [] : [t('Debes indicar un número de teléfono válido')]),
  ];
}

/** Without a list of kinds, the patient can request nothing. */
function sinTipos(): never {
  throw new Error('No kinds of representation');
}
