/*
 * Lists the identity data on record and handles the birth date while it is edited. The date lives
 * in two places: `fecha` holds the text on screen, and the form in `DatosState` holds a day such
 * as "1980-03-07", or '' when the text is not a date. `escribirFecha` updates both, and
 * `errorFecha` compares them to choose the message.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, untracked } from '@angular/core';
import { I18nService } from '@core/texts/i18n.service';
import { TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { fechaNacimiento } from '@shared/fechas/fecha-escrita';
import { CampoControlDirective } from '@shared/formularios/campo-control.directive';
import { CampoComponent } from '@shared/formularios/campo.component';
import { StringUtils } from '@shared/textos/string-utils';
import { GeneroPipe } from '@shared/textos/textos.pipes';
import { DatosState } from './datos.state';
import { fechaDelDia } from './fecha-del-dia';
import { DATOS } from './datos-editables';

/** The patient's identity data. */
@Component({
  selector: 'datos-identidad',
  templateUrl: './identidad.component.html',
  imports: [CampoComponent, CampoControlDirective, GeneroPipe, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IdentidadComponent {
  protected readonly state = inject(DatosState);
  private readonly i18nService = inject(I18nService);
  private readonly genero = inject(GeneroPipe);

  protected readonly editando = computed(() => this.state.abiertas().includes('identidad'));
  protected readonly nombres = DATOS.datosPersonales as Record<string, string>;
  protected readonly escritos = ['nombre', 'apellido1', 'apellido2', 'fechaNacimiento', 'paisNacimiento'] as const;

  protected readonly filas = computed(() => {
    const persona = this.state.datos().datosPersonales;
    const nacimiento = persona?.fechaNacimiento;
    // The date is compared with null because 0 is a real instant, in 1970, and must still be
    // shown.
    return [
      [t('DNI/NIE'), persona?.nif],
      [t('KELNU'), persona?.kelnu],
      [t('Nombre'), persona?.nombre],
      [t('Primer apellido'), persona?.apellido1],
      [t('Segundo apellido'), persona?.apellido2],
      [t('Fecha de nacimiento'), nacimiento == null ? '' : fechaDelDia(StringUtils.formatDate(nacimiento), this.i18nService.getCurrentLanguage())],
      [t('País de nacimiento'), persona?.paisNacimiento],
      [t('Sexo'), this.i18nService.translate(this.genero.transform(persona?.sexo))],
    ] as const;
  });

  // The field keeps the date as the patient types it. The form gets the date once it is complete.
  protected readonly campoNacimiento = fechaNacimiento(true);
  /**
   * Starts again from the form when the section opens or closes, or the language changes:
   * "1980-03-07" becomes "07/03/1980", or "1980/03/07" for 'eu'.
   */
  protected readonly fecha = linkedSignal(() => {
    const idioma = this.i18nService.getCurrentLanguage();
    // The form is read untracked because `escribirFecha` writes to it. If it were tracked,
    // deleting one digit would empty the form's date, and that would then wipe the text being
    // typed.
    const dia = this.editando() && untracked(this.state.form).fechaNacimiento;
    return dia ? fechaDelDia(dia, idioma) : '';
  });
  /**
   * Text without a date in the form is badly written; with no text, the form's own error applies.
   */
  protected readonly errorFecha = computed(() =>
    this.fecha() && !this.state.form().fechaNacimiento
      ? t('Formato de fecha incorrecto. Escríbela así: 07/03/1980')
      : this.state.errores().fechaNacimiento,
  );

  protected escribirFecha(texto: string): void {
    this.fecha.set(texto);
    const instante = this.campoNacimiento.leer(texto);
    // Unreadable text clears the earlier date, so the form never keeps a day that differs from the
    // text.
    this.state.escribir('fechaNacimiento', instante ? StringUtils.formatDate(instante) : '');
  }
}
