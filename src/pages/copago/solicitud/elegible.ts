import { computed, signal } from '@angular/core';
import type { Beneficiario } from '@core/api/copago/copago.records';
import { documentos, MIB, rechazo } from '@shared/subidas/limites';

/** Of a consent, and of all of them together. */
export const maxFileSize = 16 * MIB;

/** Somebody whom the request may cover. An adult has to consent, on a signed paper. */
export class Elegible {
  readonly show = signal(false);
  readonly pideConsentimiento = computed(() => this.show() && !!this.datos.esMayorDeEdad);
  /** Why the last chosen file was refused. */
  readonly rechazo = signal('');
  readonly falta = signal(false);
  /** Stays for whoever is unticked and ticked again; meanwhile it is not sent. */
  private readonly fichero = signal<File | null>(null);
  readonly consentimiento = computed(() => (this.pideConsentimiento() ? this.fichero() : null));

  constructor(readonly datos: Beneficiario) {}

  /** The form field of the signed paper, whatever kind of file it is. */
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
