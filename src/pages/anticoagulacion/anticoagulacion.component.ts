import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { AnticoagulacionService } from '@core/api/salud/anticoagulacion.service';
import { ventanas } from '@core/dialogs/ventanas';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { carga } from '@shared/peticiones/carga';
import { InformeDirective } from '@shared/documentos/informe.directive';
import { PdfDialogService } from '@shared/documentos/pdf-dialog.service';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { CargandoComponent } from '@shared/peticiones/cargando.component';

/** For patients on anticoagulants: their calendar of doses, and how to take them safely. */
@Component({
  selector: 'app-anticoagulacion',
  templateUrl: './anticoagulacion.component.html',
  imports: [CargandoComponent, InformeDirective, TituloPaginaComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AnticoagulacionComponent {
  private readonly anticoagulacionService = inject(AnticoagulacionService);
  private readonly ventanas = ventanas();
  protected readonly idioma = inject(I18nService).getCurrentLanguage;

  protected readonly fallo = t('No se pudo recuperar el informe del control de anticoagulación. Inténtalo más tarde.');
  protected readonly info = carga(
    () => this.anticoagulacionService.getInfoAnticoagulacion(),
    () => this.ventanas.avisar(this.fallo),
  );
  /** Null for a patient who takes no anticoagulant. */
  protected readonly tratamiento = computed(() => {
    const info = this.info.datos();
    return info?.tipoInforme ? { titulo: info.titulo, direccion: this.anticoagulacionService.getUrlInformeAnticoagulacion(info.tipoInforme) } : null;
  });
  protected readonly recomendaciones = {
    titulo: t('Informe para pacientes anticoagulados'),
    direccion: inject(PdfDialogService).getRepositorioFicherosURL('recomendaciones_pacientes_anticoagulados'),
  };
}
