import { ChangeDetectionStrategy, Component, ElementRef, inject } from '@angular/core';
import { FormsModule, type NgForm } from '@angular/forms';
import { TipoRequisito, type Requisito } from '@core/api/citas/citas-solicitud.records';
import { EnvService } from '@core/config/env.service';
import { GlobalService } from '@core/session/global.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { DatePickerComponent } from '@shared/fechas/date-picker.component';
import { esTelefono, OnlyNumberDirective } from '@shared/formularios/validadores';
import { SolicitudState } from '../solicitud.state';
import { diaElegido, fechaRequisito, maximoObservaciones } from './respuestas';

/** Services whose documents are collected later. */
const CON_DOCUMENTACION = ['D4687573-0858-4122-A8E9-651C06C1D683', '41DA765B-6B68-4911-8010-0628CE1685D8'];

/** What the service wants to know before it is booked. The answers stand in its requirements, which go back with the booking. */
@Component({
  selector: 'app-citas-solicitud-paso6',
  templateUrl: './citas-solicitud-paso6.component.html',
  imports: [DatePickerComponent, FormsModule, OnlyNumberDirective, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CitasSolicitudPaso6Component {
  protected readonly state = inject(SolicitudState);
  private readonly esMovil = inject(EnvService).isPhoneApp();
  private readonly elemento: HTMLElement = inject(ElementRef).nativeElement;
  private readonly servicio = this.state.servicioSeleccionado();

  protected readonly TipoRequisito = TipoRequisito;
  protected readonly requisitos = this.state.requisitos();
  protected readonly hayCamposObligatorios = this.requisitos[0]?.tipoRequisito !== TipoRequisito.TextOptional;
  protected readonly maxlengthObservaciones = maximoObservaciones(this.requisitos, this.servicio?.descripcion);
  protected readonly hayPieServicio = CON_DOCUMENTACION.includes(this.servicio?.id.toUpperCase() ?? '');
  protected readonly introduccion = this.getIntroduccion();

  constructor() {
    const { telefono } = inject(GlobalService).globalData();
    for (const requisito of this.requisitos) if (requisito.tipoCampo === 'Telefono') requisito.valor = telefono ?? '';
  }

  private getIntroduccion(): string {
    const hayObservaciones = this.requisitos.some(
      ({ tipoRequisito, descripcion }) => tipoRequisito === TipoRequisito.TextOptional && descripcion.includes('Observaciones'),
    );
    if (!hayObservaciones) return t('Antes de poder confirmar tu cita, por favor rellena el siguiente formulario.');
    return this.requisitos.length > 1
      ? t(
          'Antes de poder confirmar tu cita, por favor rellena el siguiente formulario indicando, opcionalmente, una breve observación sobre la misma.',
        )
      : t('Antes de poder confirmar tu cita puedes indicar, opcionalmente, una breve observación sobre la misma.');
  }

  /** The last of several boxes in a row, under which stands what they lack together. */
  protected cierraCasillas = (i: number) => this.requisitos[i + 1]?.tipoRequisito !== TipoRequisito.Check;
  protected readonly dia = diaElegido;

  protected cambiarFecha(requisito: Requisito, dia: number | null): void {
    Object.assign(requisito, fechaRequisito(dia, this.esMovil));
  }

  protected telefonoErroneo = ({ tipoCampo, valor }: Requisito) => tipoCampo === 'Telefono' && !!valor && !esTelefono(String(valor));
  protected falta = ({ tipoRequisito, tipoCampo, valor }: Requisito) =>
    tipoRequisito === TipoRequisito.Text && ['Telefono', 'Libre', 'Fecha'].includes(tipoCampo ?? '') && !valor;
  protected isSelectLeastOneCheck(): boolean {
    const casillas = this.requisitos.filter(({ tipoRequisito }) => tipoRequisito === TipoRequisito.Check);
    return !casillas.length || casillas.some(({ valor }) => String(valor) === 'true');
  }

  protected confirmar(form: NgForm): void {
    const faltaAlgo = this.requisitos.some((requisito) => this.falta(requisito) || this.telefonoErroneo(requisito));
    if (form.valid && !faltaAlgo && this.isSelectLeastOneCheck()) this.state.change6RequisitosSeleccionados();
    // Once the faults are marked, the first of them gets the focus.
    else setTimeout(() => this.elemento.querySelector<HTMLElement>('.is-invalid, date-picker.falta input')?.focus());
  }
}
