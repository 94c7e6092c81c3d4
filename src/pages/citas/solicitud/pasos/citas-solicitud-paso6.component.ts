import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormsModule, type NgForm } from '@angular/forms';
import { TipoRequisito } from '@core/api/citas/citas-solicitud.records';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { DatePickerComponent } from '@shared/fechas/date-picker.component';
import { campo } from '@shared/formularios/campo';
import { CampoControlDirective } from '@shared/formularios/campo-control.directive';
import { CampoComponent } from '@shared/formularios/campo.component';
import { formulario } from '@shared/formularios/formulario';
import { SolicitudState } from '../solicitud.state';
import { agrupar, faltaDe, hayObservaciones, maximoObservaciones } from './respuestas';

/** Services for which the patient later collects documents. */
const CON_DOCUMENTACION = ['D4687573-0858-4122-A8E9-651C06C1D683', '41DA765B-6B68-4911-8010-0628CE1685D8'];

/** The questions that the service asks before the booking. The answers are kept after this step, and are sent with the booking. */
@Component({
  selector: 'app-citas-solicitud-paso6',
  templateUrl: './citas-solicitud-paso6.component.html',
  imports: [CampoComponent, CampoControlDirective, DatePickerComponent, FormsModule, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CitasSolicitudPaso6Component {
  protected readonly state = inject(SolicitudState);
  private readonly servicio = this.state.servicioSeleccionado();
  private readonly requisitos = this.state.preguntas().map(({ requisito }) => requisito);

  protected readonly TipoRequisito = TipoRequisito;
  protected readonly hayCamposObligatorios = this.requisitos[0]?.tipoRequisito !== TipoRequisito.TextOptional;
  protected readonly maxlengthObservaciones = maximoObservaciones(this.requisitos, this.servicio?.descripcion);
  protected readonly hayPieServicio = CON_DOCUMENTACION.includes(this.servicio?.id.toUpperCase() ?? '');
  protected readonly introduccion = this.getIntroduccion();

  /** Each row is one question, or several checkboxes that follow one another. */
  protected readonly filas = agrupar(this.state.preguntas()).map((preguntas) => {
    const [{ requisito, respuesta }] = preguntas;
    const suyo = campo(
      respuesta,
      (valor) => faltaDe(requisito, valor),
      (valor, tocado) => tocado && !!valor,
    );
    return { preguntas, requisito, respuesta, campo: suyo };
  });
  /** The patient must tick at least one of all the checkboxes, in any row. */
  protected readonly casillas = campo('', () => {
    const casillas = this.state.preguntas().filter(({ requisito }) => requisito.tipoRequisito === TipoRequisito.Check);
    return casillas.length && !casillas.some(({ respuesta }) => respuesta()) ? t('Debes seleccionar al menos una opción') : null;
  });
  private readonly form = formulario({ casillas: this.casillas }, ...this.filas.map((fila) => fila.campo));

  private getIntroduccion(): string {
    if (!hayObservaciones(this.requisitos)) return t('Antes de poder confirmar tu cita, por favor rellena el siguiente formulario.');
    return this.requisitos.length > 1
      ? t(
          'Antes de poder confirmar tu cita, por favor rellena el siguiente formulario indicando, opcionalmente, una breve observación sobre la misma.',
        )
      : t('Antes de poder confirmar tu cita puedes indicar, opcionalmente, una breve observación sobre la misma.');
  }

  /** `valid` is needed for dates: only the date field itself knows that a date cannot be read. */
  protected confirmar({ valid }: NgForm): void {
    if (this.form.comprobar(!!valid)) this.state.change6RequisitosSeleccionados();
  }
}
