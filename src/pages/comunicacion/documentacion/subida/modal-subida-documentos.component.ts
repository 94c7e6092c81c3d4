/*
 * Sets up the upload of a medical report: fixed settings, the form fields, the data to send and a
 * check that the report arrived. What infoMisInformes loads feeds both the kinds of report and the
 * first allowed day, and any focus inside the component calls pedirSiFalta on it. A separate load
 * keeps the reports that were known beforehand, and consta compares a fresh list with it. The
 * current values of the form are read only when datos runs.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { map } from 'rxjs';
import { FormsModule } from '@angular/forms';
import type { TipoMisInformes } from '@core/api/salud/informes.records';
import { InformesService } from '@core/api/salud/informes.service';
import { EnvService } from '@core/config/env.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { campoFecha, DatePickerComponent } from '@shared/fechas/date-picker.component';
import { sumarDias } from '@shared/fechas/dias';
import { campo, exige } from '@shared/formularios/campo';
import { CampoControlDirective } from '@shared/formularios/campo-control.directive';
import { CampoComponent } from '@shared/formularios/campo.component';
import { formulario } from '@shared/formularios/formulario';
import { documentos, MIB } from '@shared/subidas/limites';
import { carga } from '@shared/peticiones/carga';
import { CAMBIOS_SOLICITADOS } from '@shared/peticiones/solicitud-enviada';
import { nombreTipoInforme } from '../nombre-tipo-informe';
import { camposSubida, FormularioSubidaComponent, type DatosSubida, type Subida } from './formulario-subida.component';

/**
 * The limit and the texts are separate literals: a change to maxFileSize or mimeTypes also needs a
 * change to subtitulo, which spells out 16MB and the formats. The same object feeds camposSubida
 * and the subida field, so both work from one set of labels.
 */
const INFORME: Subida = {
  url: 'InformesService.svc/subirInforme',
  mimeTypes: documentos,
  maxFileSize: 16 * MIB,
  textoSelecciona: t('Selecciona documentos'),
  titulo: t('Selecciona el documento que deseas subir a Mis Informes para que sea validado por tu médico/a de Atención Primaria.'),
  subtitulo: t('Formatos permitidos: doc(x), rtf, odt, pdf, jp(e)g, png, tif. Límite de tamaño: 16MB.'),
  campos: {
    titulo: { etiqueta: t('Título del informe'), falta: t('Debes indicar un título para el informe') },
    descripcion: { etiqueta: t('Descripción del informe'), falta: t('Debes introducir una descripción del informe que vas a subir') },
  },
  exito: CAMBIOS_SOLICITADOS,
};

/** A report from elsewhere, which the patient's doctor of primary care will validate. */
@Component({
  selector: 'modal-subida-documentos',
  templateUrl: './modal-subida-documentos.component.html',
  imports: [CampoComponent, CampoControlDirective, DatePickerComponent, FormsModule, FormularioSubidaComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
  host: { '(focusin)': 'infoMisInformes.pedirSiFalta()' },
})
export class ModalSubidaDocumentosComponent {
  private readonly informesService = inject(InformesService);
  /** Without this information, any past day is allowed, and the form does not ask for the kind of report. */
  protected readonly infoMisInformes = carga(() => this.informesService.getInfoMisInformes());
  private readonly i18nService = inject(I18nService);
  private readonly enLaApp = inject(EnvService).isPhoneApp();
  protected readonly subida = INFORME;
  /**
   * The kind is required only when there are kinds to choose from: with an empty tipos list, null
   * passes the check. The check reads tipos inside an arrow function because that field is
   * initialised after this one.
   */
  protected readonly form = formulario({
    ...camposSubida(INFORME),
    tipo: campo<TipoMisInformes | null>(
      null,
      exige(t('Debes seleccionar un tipo de informe'), (tipo) => tipo || !this.tipos().length),
    ),
    fecha: campoFecha(t('Debes indicar una fecha para el informe')),
    centro: campo('', exige(t('Debes indicar un centro'))),
  });

  /**
   * Falls back to an empty list while the information is absent, which also lifts the requirement
   * on tipo in the form.
   */
  protected readonly tipos = computed(() => this.infoMisInformes.datos()?.tiposInformes ?? []);
  /**
   * Worked out once, when the component is created.
   */
  protected readonly hoy = sumarDias(Date.now());
  /** The first day that is allowed. On the web it is one day later than in the phone's own picker. */
  protected readonly minDate = computed(() => {
    // Without information this returns the empty value itself, so there is no lower limit. With
    // it, the limit is fechaLimite plus 0 days in the phone app or plus 1 day on the web.
    const info = this.infoMisInformes.datos();
    return info && sumarDias(info.fechaLimite, this.enLaApp ? 0 : 1);
  });

  protected nombre = (tipo: TipoMisInformes) => nombreTipoInforme(tipo, this.i18nService.getCurrentLanguage());

  /**
   * Only the datos part of the load is kept, and no failure handler is given: if this load fails
   * the patient sees no warning from here, and consta answers false.
   */
  private readonly antes = carga(() => this.informesService.getMisInformes(), undefined, { sigue: () => false }).datos;
  /** Looks for the report by its title, among the reports that were not there when the form was opened. */
  protected consta = ({ titulo }: { titulo: string }) =>
    this.informesService.getMisInformes().pipe(
      map((informes) => {
        // With ids 3 and 5 known before, a report 8 with the right title gives true, while the
        // same title on report 5 gives false. Without the earlier list an old report could pass
        // for the new one, so the answer is then false.
        const antes = this.antes()?.map(({ idInforme }) => idInforme);
        return !!antes && informes.some((informe) => informe.titulo === titulo && !antes.includes(informe.idInforme));
      }),
    );

  /**
   * An arrow function in a field, so it keeps its own this when it is handed over as a value.
   */
  protected datos = ({ titulo, descripcion, correo }: DatosSubida) => {
    // Stays null when no kind was asked for. Spreading null adds nothing, so the two tipoInforme
    // keys are then absent from the data instead of being sent empty.
    const tipo = this.form.tipo.valor();
    return {
      titulo,
      descripcion,
      fecha: this.form.fecha.valor(),
      centro: this.form.centro.valor(),
      correo,
      idioma: this.i18nService.getCurrentLanguage(),
      ...(tipo && { tipoInformeId: tipo.id, tipoInformeNombre: this.nombre(tipo) }),
    };
  };
}
