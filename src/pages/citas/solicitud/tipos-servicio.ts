import { EstadoTipoServicio, type TipoServicio } from '@core/api/citas/citas-solicitud.records';
import { TipoDestacadoCitacion } from '@core/api/paciente/paciente.records';
import { AppConstants } from '@core/config/app-constants';
import { translationMarker as t } from '@core/texts/translation-marker';

const { idServicioVacunaCovid, idServicioVacunaCovidKelnuFN } = AppConstants.citas;

const ICONOS: Readonly<Record<string, string>> = {
  '0e18556c-5d49-47ae-a09e-9cc6008f7ab4': 'icon-droplet',
  'f5a201ae-4e3e-40a1-809e-9cc6008f3c79': 'icon-cw',
  '0ebbbc1a-6efd-48bb-8502-9cc6008fe2ab': 'icon-thermometer',
  'f70d12e5-a9b4-49d5-8398-9cc6008fa9c7': 'icon-mobile',
  '6d332051-d469-4561-873d-9cc600902ca0': 'icon-mobile-pill',
  '7bfbec11-a160-481a-84a6-9cc600904469': 'icon-mobile-man',
  'b67c72fc-5945-433e-9f0c-fa9560ac9f60': 'icon-doc-text',
  '25592efb-b55d-4123-a070-996b0cb0ef44': 'icon-doc-text',
  '20000000-2000-2000-2000-200000000000': 'icon-mobile-syringe',
  '90000000-9000-9000-9000-900000000000': 'icon-mobile-syringe',
  [idServicioVacunaCovidKelnuFN]: 'icon-mobile-syringe',
  [idServicioVacunaCovid]: 'icon-mobile-syringe',
  '30000000-3000-3000-3000-300000000000': 'icon-mobile-test-tube',
  '40000000-4000-4000-4000-400000000000': 'icon-mobile-test-tube',
  '50000000-5000-5000-5000-500000000003': 'icon-mobile-test-tube',
  '80000000-8000-8000-8000-800000000000': 'icon-mobile-test-tube',
};

/** The telephone number for cancelling an appointment that the app cannot cancel. */
export const telefonoAnular = (tipo: TipoServicio | null) => (tipo?.cancelable === false ? tipo.telefono : null);

export const iconoTipoServicio = ({ id, icon }: TipoServicio) => icon ?? ICONOS[id] ?? 'icon-droplet';

/** The smallest number comes first, and equal ones keep their order. Those without a priority come before all others. */
export const porPrioridad = <T extends { prioridad?: number }>(lista: readonly T[] | null | undefined): T[] =>
  [...(lista ?? [])].sort((a, b) => (a.prioridad ?? -Infinity) - (b.prioridad ?? -Infinity) || 0);

/** Adds the vaccine to the types for patients who may only book. All other patients find it in a menu. */
export function conVacunaCovid(tipos: readonly TipoServicio[], destacado: TipoDestacadoCitacion | null | undefined): readonly TipoServicio[] {
  if (tipos.some(({ id }) => id === idServicioVacunaCovidKelnuFN)) return tipos;
  const campania = destacado === TipoDestacadoCitacion.otonio;
  const vacuna: TipoServicio = {
    id: idServicioVacunaCovidKelnuFN,
    cancelable: true,
    descripcion: campania ? t('Campaña de vacunación') : t('Vacunación COVID-19'),
    enabled: campania ? EstadoTipoServicio.campaniaOtonio : EstadoTipoServicio.habilitado,
  };
  return [vacuna, ...tipos];
}
