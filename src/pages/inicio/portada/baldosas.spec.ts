import { numSeccionesPar } from './baldosas';

it.each([
  [[], true],
  [['informes_view', 'citas_view', 'tis_view'], false],
  [['informes_view', 'citas_view', 'tis_view', 'notificaciones_view', 'copago_edit'], false],
  [['informes_view', 'citas_view', 'tis_view', 'covidPcr_view'], true],
  [['monitorizacion_view', 'monitorizacion_edit', 'volantes_view', 'instrucciones_view'], true],
  [['monitorizacion_view', 'monitorizacion_disabled', 'coronavirus_view', 'covidVacuna_view'], false],
])('%j have an even number of sections: %s', (permisos, par) => {
  expect(numSeccionesPar(permisos)).toBe(par);
});
