import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { ventanas } from '@core/dialogs/ventanas';
import { translationMarker as t } from '@core/texts/translation-marker';

/**
 * For a page that is of no use without what it reads: tells of the failure, and "Aceptar" leads home. A cross leaves the patient there.
 *
 *     protected readonly vacunas = carga(() => this.vacunasService.getVacunas(), avisarYSalir(this.fallo));
 */
export function avisarYSalir(fallo: string, { destino = (): string => '/inicio', showCloseButton = false } = {}): () => void {
  const router = inject(Router);
  const pagina = ventanas();
  return async () => {
    const respuesta = await pagina.preguntar(fallo, { tipo: 'danger', respuestas: { salir: t('Aceptar') }, showCloseButton });
    if (respuesta === 'salir') void router.navigateByUrl(destino());
  };
}
