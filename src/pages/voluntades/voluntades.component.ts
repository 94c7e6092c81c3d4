import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import type { Voluntad } from '@core/api/salud/voluntades.records';
import { VoluntadesService } from '@core/api/salud/voluntades.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { environment } from '@env/environment';
import { carga } from '@shared/peticiones/carga';
import { InformeListadoComponent, ListaInformesComponent } from '@shared/documentos/lista-informes.component';
import { PaginaExteriorDirective } from '@shared/enlaces/pagina-exterior.directive';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { CargandoComponent } from '@shared/peticiones/cargando.component';
import { listado } from '@shared/listas/listado';
import { avisarYSalir } from '@shared/peticiones/avisar-y-salir';

/** Advance directives: the patient's own, and those of the people for whom the patient will speak. */
@Component({
  selector: 'app-voluntades',
  templateUrl: './voluntades.component.html',
  imports: [
    CargandoComponent,
    InformeListadoComponent,
    ListaInformesComponent,
    PaginaExteriorDirective,
    TituloPaginaComponent,
    TranslateDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VoluntadesComponent {
  private readonly i18nService = inject(I18nService);
  private readonly voluntadesService = inject(VoluntadesService);

  protected readonly fallo = t('No se pudo recuperar la información relacionada con el documento de voluntades anticipadas. Inténtalo más tarde.');
  protected readonly avisoRegistro = t(
    'Al pulsar sobre "Continuar", se abrirá la página Web donde podrás tramitar el Registro de Voluntades Anticipadas.',
  );
  protected readonly urlRegistro = computed(() => environment.paginas.voluntades[this.i18nService.getCurrentLanguage()]);

  protected readonly voluntades = carga(() => this.voluntadesService.getVoluntades(), avisarYSalir(this.fallo));
  protected readonly personal = computed(() => {
    const personal = this.voluntades.datos()?.personal;
    return personal && this.listar(personal.nombre);
  });
  protected readonly representados = listado(this.voluntades, {
    filas: ({ representados }) =>
      representados?.map(({ nombre, nRegistro, fecha }) => ({
        ...this.listar(nombre, nRegistro),
        // Without a number the server would send the patient's own document.
        ...(sinNumero(nRegistro) && { direccion: null }),
        fecha: Number(fecha) || null,
        dato: sinNumero(nRegistro) ? null : `${this.i18nService.instant(t('Nº de registro:'))} ${nRegistro}`,
      })),
    textos: {
      titulo: t('Documentos de Voluntades anticipadas como representante de otras personas'),
      vacio: t('No dispones de documentos de voluntades anticipadas en representación de otras personas.'),
      fallo: this.fallo,
    },
  });

  private listar(nombre: Voluntad['nombre'], nRegistro?: Voluntad['nRegistro']) {
    const idioma = this.i18nService.getCurrentLanguage();
    return { nombre: nombre ?? '', titulo: t('Voluntades Anticipadas'), direccion: this.voluntadesService.getUrlInforme(idioma, nRegistro) };
  }
}

/** 0 is a number too. */
const sinNumero = (nRegistro: Voluntad['nRegistro']) => nRegistro == null || nRegistro === '';
