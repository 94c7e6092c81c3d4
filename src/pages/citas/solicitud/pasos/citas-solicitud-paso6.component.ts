import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormsModule, type NgForm } from '@angular/forms';
import { TipoRequisito, type Requisito } from '@core/api/citas/citas-solicitud.records';
import { EnvService } from '@core/config/env.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { DatePickerComponent } from '@shared/fechas/date-picker.component';
import { campo, exige, type Campo } from '@shared/formularios/campo';
import { CampoControlDirective } from '@shared/formularios/campo-control.directive';
import { CampoComponent } from '@shared/formularios/campo.component';
import { EscrituraDirective, telefono } from '@shared/formularios/escritura';
import { formulario } from '@shared/formularios/formulario';
import { SolicitudState } from '../solicitud.state';
import { agrupar, diaElegido, faltaDe, fechaRequisito, hayObservaciones, maximoObservaciones } from './respuestas';

/** Services whose documents are collected later. */
const CON_DOCUMENTACION = ['D4687573-0858-4122-A8E9-651C06C1D683', '41DA765B-6B68-4911-8010-0628CE1685D8'];

/** A requirement, or several boxes in a row. */
interface Pregunta {
  requisitos: Requisito[];
  campo: Campo<Requisito['valor']>;
}

/** What the service wants to know before it is booked. The answers stand in its requirements, which go back with the booking. */
@Component({
  selector: 'app-citas-solicitud-paso6',
  templateUrl: './citas-solicitud-paso6.component.html',
  imports: [CampoComponent, CampoControlDirective, DatePickerComponent, EscrituraDirective, FormsModule, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CitasSolicitudPaso6Component {
  protected readonly state = inject(SolicitudState);
  private readonly esMovil = inject(EnvService).isPhoneApp();
  private readonly servicio = this.state.servicioSeleccionado();

  protected readonly TipoRequisito = TipoRequisito;
  protected readonly telefono = telefono;
  protected readonly requisitos = this.state.requisitos();
  protected readonly hayCamposObligatorios = this.requisitos[0]?.tipoRequisito !== TipoRequisito.TextOptional;
  protected readonly maxlengthObservaciones = maximoObservaciones(this.requisitos, this.servicio?.descripcion);
  protected readonly hayPieServicio = CON_DOCUMENTACION.includes(this.servicio?.id.toUpperCase() ?? '');
  protected readonly introduccion = this.getIntroduccion();

  protected readonly preguntas = agrupar(this.requisitos).map((requisitos): Pregunta => {
    const [requisito] = requisitos;
    return {
      requisitos,
      campo: campo<Requisito['valor']>(
        requisito.valor,
        (valor) => faltaDe(requisito, valor),
        (valor, tocado) => tocado && !!valor,
      ),
    };
  });
  /** One of all the boxes is enough, wherever it stands. */
  protected readonly casillas = campo<boolean>(this.isSelectLeastOneCheck(), exige(t('Debes seleccionar al menos una opción')));
  private readonly form = formulario({ casillas: this.casillas }, ...this.preguntas.map((pregunta) => pregunta.campo));

  private getIntroduccion(): string {
    if (!hayObservaciones(this.requisitos)) return t('Antes de poder confirmar tu cita, por favor rellena el siguiente formulario.');
    return this.requisitos.length > 1
      ? t(
          'Antes de poder confirmar tu cita, por favor rellena el siguiente formulario indicando, opcionalmente, una breve observación sobre la misma.',
        )
      : t('Antes de poder confirmar tu cita puedes indicar, opcionalmente, una breve observación sobre la misma.');
  }

  protected readonly dia = diaElegido;
  protected readonly fecha = (dia: number | null) => fechaRequisito(dia, this.esMovil);

  protected responder(pregunta: Pregunta, respuesta: Pick<Requisito, 'valor' | 'datePicker'>): void {
    Object.assign(pregunta.requisitos[0], respuesta);
    pregunta.campo.valor.set(respuesta.valor);
  }

  protected marcar(casilla: Requisito, valor: boolean): void {
    casilla.valor = valor;
    this.casillas.valor.set(this.isSelectLeastOneCheck());
  }

  private isSelectLeastOneCheck(): boolean {
    const casillas = this.requisitos.filter(({ tipoRequisito }) => tipoRequisito === TipoRequisito.Check);
    return !casillas.length || casillas.some(({ valor }) => String(valor) === 'true');
  }

  /** Only its own control knows of a date that cannot be read. */
  protected confirmar({ valid }: NgForm): void {
    if (this.form.comprobar(!!valid)) this.state.change6RequisitosSeleccionados();
  }
}
