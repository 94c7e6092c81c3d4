import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { GeneralService } from '@core/api/formularios/general.service';
import { CredencialAcceso } from '@core/config/app-constants';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { carga } from '../../peticiones/carga';
import { CampoSugerenciasComponent } from '../campo-sugerencias.component';
import { CampoComponent } from '../campo.component';
import type { Sugerencia } from '../sugerencias.component';
import { esCorreo, esTelefono } from '../validadores';

/**
 * Where the health service can reach the patient, filled in from the record:
 *
 *     <datos-contacto #contacto [enviado]="enviado()" />
 *
 *     if (!contacto.completo()) return;
 *     enviar({ ...contacto.datos(), descripcion });
 */
@Component({
  selector: 'datos-contacto',
  templateUrl: './datos-contacto.component.html',
  imports: [CampoComponent, CampoSugerenciasComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DatosContactoComponent {
  /** Shows what is wrong; before the first attempt nothing is. */
  readonly enviado = input.required<boolean>();

  /** Marks it as such; without an address nothing can be sent in any case. */
  readonly correoObligatorio = input(false, { transform: booleanAttribute });

  private readonly generalService = inject(GeneralService);
  private readonly i18nService = inject(I18nService);
  private readonly paciente = inject(GlobalService).globalData();

  /** Without suggestions one can still type. */
  protected readonly calleSugerencias = carga(() => this.generalService.getSugerenciasCalles(this.i18nService.getCurrentLanguage())).datos;
  protected readonly localidadSugerencias = carga(() => this.generalService.getSugerenciasLocalidades()).datos;

  readonly correo = signal(this.paciente.email ?? '');
  /** An address on record is changed with the patient's data, not here; one that is no address can only be put right. */
  protected readonly correoRegistrado = this.paciente.credencialAcceso !== CredencialAcceso.kelnuFechaOEquivalente && esCorreo(this.paciente.email);
  protected readonly telefono = signal(this.paciente.telefono ?? '');
  protected readonly codigoPostal = signal(this.paciente.codigoPostal ?? '');
  protected readonly domicilio = signal<string | Sugerencia | null>(this.paciente.domicilio ?? '');
  protected readonly localidad = signal<string | Sugerencia | null>(this.paciente.localidad ?? '');

  private readonly faltas = computed(() => ({
    correo: esCorreo(this.correo()) ? null : t('Debes indicar un correo electrónico válido'),
    telefono: esTelefono(this.telefono()) ? null : t('Debes indicar un teléfono válido'),
    codigoPostal: /^\d{5}$/.test(this.codigoPostal()) ? null : t('Debes introducir un código postal correcto'),
  }));
  protected readonly errores = computed((): Partial<Record<string, string | null>> => (this.enviado() ? this.faltas() : {}));
  readonly completo = computed(() => !!this.domicilio() && !!this.localidad() && !Object.values(this.faltas()).some(Boolean));

  /** With the name, which nobody has to type. */
  datos() {
    const { nombre, apellido1, apellido2 } = this.paciente;
    return {
      nombre: nombre ?? '',
      apellido1: apellido1 ?? '',
      apellido2: apellido2 ?? '',
      correo: this.correo(),
      telefono: this.telefono(),
      domicilio: this.domicilio() as string,
      localidad: this.localidad() as string,
      codigoPostal: this.codigoPostal(),
    };
  }
}
