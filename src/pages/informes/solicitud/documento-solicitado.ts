import { signal } from '@angular/core';
import { translationMarker as t } from '@core/texts/translation-marker';
import { campo, exige } from '@shared/formularios/campo';

const SERVICIO = t('Especifica el tipo de servicio a solicitar. Ej: Informe traumatología');

/** A kind of document on the form. The patient's details about it are deleted when they change its checkbox. */
export class DocumentoSolicitado {
  readonly marcado = signal(false);
  readonly servicio = campo(
    '',
    exige(t('Introduce un servicio'), (servicio) => servicio.trim() || !this.marcado()),
  );
  readonly fecha = campo(
    '',
    exige(t('Introduce una fecha'), (fecha) => fecha.trim() || !this.marcado()),
  );

  constructor(
    readonly id: string,
    readonly nombre: string,
    /** An example of a service. */
    readonly ejemplo: string,
    /** True when the example also has a Basque text. */
    readonly ejemploTraducido = false,
  ) {}

  marcar(marcado: boolean): void {
    this.marcado.set(marcado);
    this.servicio.valor.set('');
    this.fecha.valor.set('');
  }

  datos = () => ({ id: this.id, servicio: this.servicio.valor(), fecha: this.fecha.valor() });
}

export const documentosSolicitables = () => [
  new DocumentoSolicitado('d1', t('Informes médicos'), SERVICIO, true),
  new DocumentoSolicitado('d2', t('Informes de pruebas'), SERVICIO, true),
  new DocumentoSolicitado('d3', t('Pruebas radiológicas'), 'Radiografías, Escáner-TAC, Resonancia Magnética, etc'),
  new DocumentoSolicitado('d4', t('Otros'), SERVICIO),
];
