import ICAL from 'ical.js';
import { readFileSync } from 'node:fs';
import { getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs';
import { citasDe, vantea } from '../server/citacion/citas';
import { dia } from '../server/tiempo';
import { barriers } from './accesibilidad';
import { expect, test, type Site } from './velmora';

const filas = ({ page }: Site) => page.getByRole('tabpanel').locator('.lista__fila');
const pestana = ({ page }: Site, name: string | RegExp) => page.getByRole('tab', { name });
/** As many past appointments as wanted, a day apart, the latest ten days ago. */
const pasadas = (cuantas: number) => Array.from({ length: cuantas }, (_, i) => vantea(dia(-10 - i, 9, 30), { nombreMedico: `Doctora ${i}` }));

test.describe('appointments to come', () => {
  test('both kinds of care in one list, the earliest first; those to be confirmed are news once', async ({ velmora }) => {
    const { vantea: primaria, hci } = citasDe(velmora.server.paciente('completa'));
    const proximas = hci.filter(({ citaPendienteConfirmar }) => !citaPendienteConfirmar);
    // At one instant primary care comes first.
    primaria.push(vantea(proximas[1].fechaHora, { nombreMedico: 'La primera' }));
    const page = await velmora.signIn('completa', '/citas');
    await expect(filas(velmora)).toHaveCount(primaria.length + proximas.length);
    const textos = await filas(velmora).allInnerTexts();
    expect(textos.findIndex((texto) => texto.includes('La primera'))).toBe(textos.findIndex((texto) => texto.includes('Dermatologia')) - 1);
    expect(await barriers(page)).toEqual([]);

    await expect(pestana(velmora, 'Citas pendientes de confirmar 2')).toBeVisible();
    await pestana(velmora, /pendientes/).click();
    await expect(filas(velmora)).toHaveCount(2);
    await expect(pestana(velmora, /pendientes/)).toHaveText('Citas pendientes de confirmar');
    await velmora.go('/inicio');
    await velmora.go('/citas');
    await expect(pestana(velmora, /pendientes/)).toHaveText('Citas pendientes de confirmar');
  });

  test('what each appointment offers depends on its care, its modality and its state', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/citas');
    const fila = (texto: string | RegExp) => filas(velmora).filter({ hasText: texto }).first();
    await fila('Iniciar').getByRole('button', { name: '¿Tienes dudas' }).click();
    await expect(page.getByRole('dialog', { name: 'Soporte videoconsultas' })).toContainText('900000103');
    const correo = page.getByRole('link', { name: 'videoconsultas@' });
    await expect(correo).toHaveAttribute('href', /\?subject=KELNU 10000001 - Dudas\/Problemas Videoconsulta$/);
    await page.getByRole('button', { name: 'Cerrar' }).click();

    // Primary care without a telephone of its own, with one, and specialised care.
    const motivos = [
      ['Consulta médica', 'Por favor, ponte en contacto con tu centro de salud.'],
      ['Trabajo social', 'no puede ser cancelada por este medio.'],
      ['Endocrinologia', 'Guía de teléfonos'],
    ];
    for (const [texto, motivo] of motivos) {
      const noAnulable = filas(velmora).filter({ hasText: texto }).getByRole('button', { name: 'No se puede anular' });
      await noAnulable.click();
      await expect(page.locator('.ayuda:popover-open')).toContainText(motivo);
    }

    await fila('Carta citación').getByRole('button', { name: 'Carta citación' }).click();
    await expect(page.getByRole('dialog', { name: 'Carta citación' }).locator('canvas').first()).toBeVisible();
    expect(velmora.received('getDocumentoCartaCitacion')[0].address).toContain('language=es');
    await page.getByRole('dialog', { name: 'Carta citación' }).getByRole('button', { name: 'Cerrar' }).click();

    await fila('Prueba de conexión').getByRole('button', { name: 'Prueba de conexión' }).click();
    await expect(page).toHaveURL(/inicio\?testVideoconsultaCitacion=true/);
    await velmora.go('/citas');
    await page.getByRole('button', { name: 'Iniciar' }).click();
    await expect(page).toHaveURL(/videoconsulta;origen=1;idCitaOrigen=VC-\d+;idProductoOrigen=1;fechaInicio=\d+/);
  });

  test('a list that cannot be had is told, and hides nothing of the other', async ({ velmora }) => {
    velmora.answer('getCitasVanteaPaciente', { status: 500 });
    const page = await velmora.signIn('completa', '/citas');
    await expect(page.getByRole('dialog')).toContainText('No se pudo recuperar el listado de citas de Atención Primaria. Inténtalo más tarde.');
    await page.getByRole('button', { name: 'Aceptar' }).click();
    await expect(filas(velmora)).toHaveCount(3);
    await expect(page.getByText('No se pudo recuperar el listado')).toBeVisible();

    // A refusal is told by the central dialog; the page stops waiting, and does not claim that there is nothing.
    velmora.answer('getCitasHCIPaciente', { status: 409, body: { detail: 'Tu historia se está actualizando.' } });
    await velmora.go('/inicio');
    await page.reload();
    await velmora.go('/citas');
    await expect(page.getByText(/listado de citas de Atención Especializada/)).toBeVisible();
    await expect(page.locator('.cargando')).toHaveCount(0);
    await expect(page.getByText('No dispones de próximas citas')).toHaveCount(0);
  });

  test('whoever has none reads so, and still has a month to look at', async ({ velmora }) => {
    const page = await velmora.signIn('pocas', '/citas');
    await expect(page.getByText('No dispones de próximas citas')).toBeVisible();
    await expect(page.getByRole('button', { name: 'Imprimir' })).toHaveCount(0);
    await expect(page.locator('my-calendar-month-view')).toBeVisible();
    await pestana(velmora, /pendientes/).click();
    await expect(page.getByText('No tienes citas pendientes de confirmar')).toBeVisible();
    await pestana(velmora, 'Citas anteriores').click();
    await expect(page.getByText('No dispones de citas anteriores')).toBeVisible();
  });
});
