import { computed, signal } from '@angular/core';
import { letraDni } from '@shared/formularios/validadores';

/** A text that the patient gives, or that the health service already knows. */
export class Campo {
  readonly valor;
  /** Known, and right: it stays as it is. */
  readonly fijo = signal(false);
  readonly texto = () => this.valor().trim();
  readonly correcto = computed(() => this.valor().length <= 320 && this.esValido(this.texto()));

  constructor(
    private readonly mensaje: string,
    private readonly esValido = (texto: string) => !!texto,
    private readonly vacio = '',
  ) {
    this.valor = signal(vacio);
  }

  /** Of a wrong text one hears while typing, of a missing one only after trying to go on. */
  error = (enviado: boolean) => (!this.correcto() && (enviado || this.valor() !== this.vacio) ? this.mensaje : null);

  rellenar = (valor: string | null | undefined) => this.valor.set(valor || this.vacio);

  /** What does not pass the field's own check must be open to correction. */
  fijar(valor: string | null | undefined): void {
    this.rellenar(valor);
    this.fijo.set(this.correcto());
  }
}

/** DNI or NIE as the health service takes it: without blanks or hyphens, and with its control letter. */
export function validDNI(texto: string): boolean {
  const [, cifras, letra] = /^([XYZ]?\d{5,8})([A-Z])$/.exec(texto.toUpperCase()) ?? [];
  return !!cifras && letraDni(cifras.replace(/^[XYZ]/, (inicio) => String('XYZ'.indexOf(inicio)))) === letra;
}

const SEPARADOR = '\u2000';

/** A Spanish account number in groups of four; its country stands there from the beginning. */
export const formatoCuenta = (texto: string) => `ES${texto.replace(/\D/g, '').slice(0, 22)}`.match(/.{1,4}/g)!.join(SEPARADOR);
