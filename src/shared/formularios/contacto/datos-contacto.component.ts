import { booleanAttribute, ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { GeneralService } from '@core/api/formularios/general.service';
import { GlobalService } from '@core/session/global.service';
import { TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { carga } from '../../peticiones/carga';
import { campo, exige } from '../campo';
import { campoDomicilio, campoLocalidad, InputDomicilioComponent, InputLocalidadComponent } from '../campo-sugerencias.component';
import { CampoComponent } from '../campo.component';
import { telefono } from '../escritura';
import { esCorreo, esTelefono } from '../validadores';
import { listaCalles } from './lista-calles';

/** How the health service can reach the patient, filled in from their record. */
export function camposContacto() {
  const globalService = inject(GlobalService);
  const paciente = globalService.globalData();
  const correo = campo(paciente.email ?? '', exige(t('Debes indicar un correo electrónico válido'), esCorreo));
  if (globalService.isCertCNC()) correo.fijar(correo.valor());
  return {
    correo,
    telefono: campo(telefono.leer(paciente.telefono ?? ''), exige(t('Debes indicar un teléfono válido'), esTelefono)),
    domicilio: campoDomicilio(paciente.domicilio ?? ''),
    codigoPostal: campo(
      paciente.codigoPostal ?? '',
      exige(t('Debes introducir un código postal correcto'), (texto) => /^\d{5}$/.test(texto)),
    ),
    localidad: campoLocalidad(paciente.localidad ?? ''),
  };
}

/**
 *     form = formulario({ ...camposContacto(), descripcion });
 *     <datos-contacto #contacto [campos]="form" />
 *
 *     if (form.comprobar()) enviar({ ...contacto.datos(), descripcion });
 */
@Component({
  selector: 'datos-contacto',
  templateUrl: './datos-contacto.component.html',
  imports: [CampoComponent, InputDomicilioComponent, InputLocalidadComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DatosContactoComponent {
  readonly campos = input.required<ReturnType<typeof camposContacto>>();
  /** Marks the e-mail address as required. Without an address nothing can be sent in any case. */
  readonly correoObligatorio = input(false, { transform: booleanAttribute });

  private readonly generalService = inject(GeneralService);
  private readonly paciente = inject(GlobalService).globalData();

  /** The patient can still type when the suggestions are missing. */
  protected readonly calleSugerencias = listaCalles();
  protected readonly localidadSugerencias = carga(() => this.generalService.getSugerenciasLocalidades());

  constructor() {
    this.calleSugerencias.cargar();
  }

  /** The form's values, and the patient's name from the record. */
  datos() {
    const { nombre, apellido1, apellido2 } = this.paciente;
    const campos = this.campos();
    return {
      nombre: nombre ?? '',
      apellido1: apellido1 ?? '',
      apellido2: apellido2 ?? '',
      correo: campos.correo.valor(),
      telefono: campos.telefono.valor(),
      domicilio: campos.domicilio.valor() as string,
      localidad: campos.localidad.valor() as string,
      codigoPostal: campos.codigoPostal.valor(),
    };
  }
}
