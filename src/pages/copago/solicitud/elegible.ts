import { computed, signal } from '@angular/core';
import type { Beneficiario } from '@core/api/copago/copago.records';
import { documentos, MIB, rechazo } from '@shared/subidas/limites';

/** The limit for each consent, and for all of them together. */
export const maxFileSize = 16 * MIB;

/** A person whom the request may include. An adult has to consent, on a signed paper. */
export class Elegible {
  readonly show = signal(false);
  readonly pideConsentimiento = computed(() => this.show() && !!this.datos.esMayorDeEdad);
  /** The reason why the last chosen file was refused. */
  readonly rechazo = signal('');
  readonly falta = signal(false);
  /** The signed paper. It stays when the patient unticks this person, but it is sent only if the person is ticked. */
  private readonly fichero = signal<File | null>(null);
  readonly consentimiento = computed(() => (this.pideConsentimiento() ? this.fichero() : null));

  constructor(readonly datos: Beneficiario) {}

  /** The name of the form field for the signed paper. It ends in ".pdf" for every kind of file. */
  get alias(): string {
    return `consentimiento${this.datos.kelnu}.pdf`;
  }

  limpiar(): void {
    this.rechazo.set('');
    this.falta.set(false);
  }

  adjuntar(file: File): void {
    this.limpiar();
    this.rechazo.set(rechazo(file, [], documentos, maxFileSize));
    this.fichero.set(this.rechazo() ? null : file);
  }

  soltar(ficheros: readonly File[]): void {
    if (ficheros.includes(this.fichero()!)) this.fichero.set(null);
  }

  comprobar(): boolean {
    this.falta.set(this.pideConsentimiento() && !this.fichero());
    return !this.falta();
  }

  paraEnviar = () => ({
    ...this.datos,
    show: true,
    ...(this.datos.esMayorDeEdad && { docAdjunto: true, consentimiento: this.alias }),
  });
}
