import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { ventanas } from '@core/dialogs/ventanas';
import { translationMarker as t } from '@core/texts/translation-marker';

/**
 * For a page that is useless without its data: shows the failure, and "Aceptar" leads home. With the cross, the patient stays
 * on the page.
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
