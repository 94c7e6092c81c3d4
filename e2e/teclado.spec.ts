/*
 * Drives the web site by keyboard and checks after each step where the focus is, since that is
 * what a person without a mouse or with a screen reader depends on. Menus and tabs are walked with
 * recorrer, which takes a path of keys and expected elements; the other tests press Enter, Tab or
 * Escape on single elements. Beside the focus, the tests check the state that goes with it, such
 * as aria-expanded, aria-selected or the page's title, because the focus can be right while a menu
 * is still open.
 */
import { abrirCalendario, barriers, boton, expect, likeSafari, pestana, pulsar, test, type Locator, type Page } from './support';

/** Presses each key in turn, and expects the focus on the element beside it. */
async function recorrer(page: Page, pasos: [tecla: string, foco: Locator][], despues?: (foco: Locator) => Promise<void>): Promise<void> {
  // The steps form one path: a key acts on the element where the one before it left the focus. The
  // caller must therefore set the starting point.
  for (const [i, [tecla, foco]] of pasos.entries()) {
    await test.step(`${i + 1}: ${tecla}`, async () => {
      await page.keyboard.press(tecla);
      await expect(foco).toBeFocused();
      // Runs once the focus has arrived, for a state that must move along with it, such as the
      // selected tab.
      await despues?.(foco);
    });
  }
}

test.describe('a menu', () => {
  // A text name matches any part of an entry's name, in either case, so a short word is enough as
  // long as only one visible entry contains it.
  const entrada = (page: Page, name: string) => page.getByRole('menuitem', { name });

  test('opens by an arrow key, moves round, to its ends and to a letter, and closes at Escape or Tab', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/links');
    const menu = boton(page, 'Información clínica');
    const [primera, segunda, ultima] = ['Cartilla', 'Control', 'Listas'].map((name) => entrada(page, name));
    await menu.focus();
    // From the last entry ArrowDown goes round to the first, and ArrowUp back. "d" finds Datos,
    // Shift+D the next entry with that letter, Donaciones, and another "d" comes round to Datos.
    // No entry answers to "z", so the focus stays. Control+c must not count as a letter, or the
    // focus would leave for Cartilla or Control.
    await recorrer(page, [
      ['ArrowDown', primera],
      ['ArrowDown', segunda],
      ['End', ultima],
      ['ArrowDown', primera],
      ['ArrowUp', ultima],
      ['Home', primera],
      ['d', entrada(page, 'Datos')],
      ['Shift+D', entrada(page, 'Donaciones')],
      ['d', entrada(page, 'Datos')],
      ['z', entrada(page, 'Datos')],
      ['Control+c', entrada(page, 'Datos')],
      ['Escape', menu],
      // A closed menu leaves these keys to the page.
      ['c', menu],
      ['Home', menu],
      ['ArrowUp', ultima],
      ['Tab', page.locator('#navbar-main-menu').getByRole('link', { name: 'Citas' })],
    ]);
    // The focus on the next link does not prove that the menu has closed, so its state is checked
    // too.
    await expect(menu).toHaveAttribute('aria-expanded', 'false');
  });

  test('that was opened by mouse follows the keys, even where the browser gives a pressed button no focus', async ({ velmora, page }) => {
    await likeSafari(page);
    await velmora.signIn('completa', '/links');
    const menu = boton(page, 'Información clínica');
    await pulsar(page, 'Información clínica');
    await expect(menu).toHaveAttribute('aria-expanded', 'true');
    // The button may have no focus after the press, yet ArrowDown must still enter the open menu,
    // and Escape must then put the focus on the button.
    await recorrer(page, [
      ['ArrowDown', entrada(page, 'Cartilla')],
      ['Escape', menu],
    ]);
    // This time Escape follows the mouse press directly, with no arrow key to bring the focus into
    // the menu first. Only the menu's state is checked.
    await pulsar(page, 'Información clínica');
    await expect(menu).toHaveAttribute('aria-expanded', 'true');
    await page.keyboard.press('Escape');
    await expect(menu).toHaveAttribute('aria-expanded', 'false');
  });

  test('Space and Enter choose an entry: then a new page has the focus, and otherwise the button', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/links');
    // The rounds build on each other: the language is changed on the page that "Mis centros"
    // opened, so the last title is the Basque one of that page. Changing the language opens no new
    // page, and the focus returns to the button.
    for (const [id, letra, name, tecla, titulo] of [
      ['informacion', 'i', 'Informes', 'Space', /Informes/],
      ['user', 'm', 'Mis centros', 'Enter', /centros/i],
      ['language', 'e', 'Euskera', 'Space', /zentro/i],
    ] as const) {
      // Found by id, because the button's name changes with the language.
      const menu = page.locator(`#${id}-dropdown`);
      await menu.focus();
      await recorrer(page, [
        ['ArrowDown', page.getByRole('menuitem').first()],
        [letra, entrada(page, name)],
        [tecla, id === 'language' ? menu : page.getByRole('heading', { level: 1 })],
      ]);
      await expect(page).toHaveTitle(titulo);
      await expect(menu).toHaveAttribute('aria-expanded', 'false');
    }
  });
});

test.describe('tabs', () => {
  const abierta = (tab: Locator) => expect(tab).toHaveAttribute('aria-selected', 'true');

  test('move round and to their ends, and Tab continues into the open one', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/citas');
    const [primera, segunda, ultima] = [/Próximas/, /pendientes/, /anteriores/].map((name) => pestana(page, name));
    await primera.focus();
    // With abierta after every step, the arrow keys must select a tab and not just focus it.
    // Control+ArrowRight changes nothing, so the first tab stays selected.
    await recorrer(
      page,
      [
        ['ArrowRight', segunda],
        ['End', ultima],
        ['ArrowRight', primera],
        ['ArrowLeft', ultima],
        ['Home', primera],
        ['Control+ArrowRight', primera],
      ],
      abierta,
    );
    // No abierta here, since the panel is not a tab and has no aria-selected. Shift+Tab must
    // return to the open tab.
    await recorrer(page, [
      ['Tab', page.getByRole('tabpanel')],
      ['Shift+Tab', primera],
    ]);
    expect(await barriers(page)).toEqual([]);
  });

  test('inside other tabs keep their keys to themselves', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/hoja-medicacion');
    // Only the tabs inside a panel, which leaves out the outer row that contains that panel.
    const dentro = page.getByRole('tabpanel').getByRole('tab');
    await dentro.first().focus();
    await recorrer(
      page,
      [
        ['End', dentro.last()],
        ['ArrowRight', dentro.first()],
      ],
      abierta,
    );
    // Key events bubble from the inner tabs to the elements around them. If the outer row also
    // acted on End or ArrowRight, another of its tabs would now be selected.
    await abierta(pestana(page, 'Medicación'));
  });
});

test.describe('a new page starts with the focus on its heading, so that a screen reader reads it', () => {
  const titulo = (page: Page, name: string | RegExp) => page.getByRole('heading', { level: 1, name });

  test('by a menu, by a link of the page and by Back; and Tab continues from there', async ({ velmora }) => {
    const page = await velmora.signIn('completa');
    const citas = page.locator('#navbar-main-menu').getByRole('link', { name: 'Citas' });
    // The second round presses the link of the page that is already open, where the focus must
    // still move from the link to the heading.
    for (const otraVez of [false, true]) {
      await citas.click();
      await expect(titulo(page, 'Citas'), otraVez ? 'the page that is open' : '').toBeFocused();
    }
    // One step back reaches Inicio, so the second press on Citas must not have added a history
    // entry.
    await page.goBack();
    await expect(titulo(page, 'Inicio')).toBeFocused();
    await page.getByRole('main').getByRole('link', { name: 'Informes' }).press('Enter');
    await expect(titulo(page, 'Informes')).toBeFocused();
    await citas.press('Enter');
    await expect(titulo(page, 'Citas')).toBeFocused();
    // Tab starts from the heading, so it reaches the first tab of the page and not the menu at the
    // top.
    await page.keyboard.press('Tab');
    await expect(pestana(page, 'Próximas citas')).toBeFocused();
    await page.getByRole('link', { name: 'Velmora' }).press('Enter');
    await expect(titulo(page, 'Inicio')).toBeFocused();
  });

  test('after its notice is read, and not if the patient has moved the focus meanwhile', async ({ velmora }) => {
    const page = await velmora.signIn('completa', '/links');
    await velmora.go('/informes/solicitud');
    const aviso = page.getByRole('dialog');
    await expect(aviso).toBeVisible();
    await aviso.locator('.btn').last().press('Enter');
    await expect(titulo(page, 'Solicitud de copia de informe')).toBeFocused();

    // Holding each script for 700 ms leaves time to move the focus before the new page is drawn.
    // Set only now, so that the steps above are not slowed.
    await page.route('**/*', async (route) => {
      if (route.request().resourceType() === 'script') await new Promise((resolve) => setTimeout(resolve, 700));
      await route.continue();
    });
    await page.locator('#navbar-main-menu').getByRole('link', { name: 'Automediciones' }).press('Enter');
    await boton(page, 'TIS').focus();
    // Waits until the new page is there. Before that, the focus on the button would prove nothing.
    await expect(titulo(page, 'Automediciones')).toBeVisible();
    await expect(boton(page, 'TIS')).toBeFocused();
  });

  test('with the name of the person that the patient acts for', async ({ velmora }) => {
    const page = await velmora.signIn('madre', '/usuario/representacion');
    await page.getByRole('listitem').filter({ hasText: 'Leo' }).getByRole('button').press('Enter');
    await expect(titulo(page, 'Inicio')).toBeFocused();
    await expect(titulo(page, 'Inicio')).toContainText('Leo Luna Arrieta');
  });
});

test('Escape closes an explanation first, and then the window around it', async ({ velmora }) => {
  const page = await velmora.signIn('completa', '/citas');
  // The rows also hold help buttons, which are left out because they open an explanation and not
  // the appointment.
  await page.locator('.lista__datos button:not(.ayuda__boton)').first().click();
  const cita = page.getByRole('dialog', { name: 'Información de tu cita' });
  await pulsar(cita, /^Cita no presencial/);
  const ayuda = cita.getByText('No tienes que acudir al Centro de Salud');
  await expect(ayuda).toBeVisible();
  // One press may close one layer only: the explanation goes and the window stays, until the
  // second press removes it.
  await page.keyboard.press('Escape');
  await expect(ayuda).toBeHidden();
  await expect(cita).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(cita).toHaveCount(0);
});

test.describe('the focus is visible, and stays in its place', () => {
  test('on tabs and on the page numbers under a list, as everywhere else', async ({ velmora, page }) => {
    await velmora.signIn('completa', '/informes');
    const [tab, numero] = [pestana(page, 'Informes de Atención Especializada'), boton(page, '2')];
    await tab.focus();
    // Away and back by key, because browsers may draw the focus ring only when the keyboard moved
    // the focus, and focus() alone is no key press. Tab and Shift+Tab do the same for the page
    // number.
    await page.keyboard.press('ArrowRight');
    await page.keyboard.press('ArrowLeft');
    // A soft check lets the test go on, so that one run reports both outlines.
    await expect.soft(tab).toHaveCSS('outline', /solid 3px/);
    await numero.focus();
    await page.keyboard.press('Tab');
    await page.keyboard.press('Shift+Tab');
    await expect.soft(numero).toHaveCSS('outline', /solid 3px/);
  });

  test('when one button replaces another', async ({ velmora, page }) => {
    await velmora.signIn('madre', '/usuario/datos');
    await boton(page, 'Editar: Datos de contacto').press('Enter');
    await boton(page.getByRole('dialog'), 'Aceptar').press('Enter');
    // When a focused button is removed, the browser drops the focus to the body. The button that
    // takes its place must receive it, in both directions.
    const cancelar = boton(page, 'Cancelar: Datos de contacto');
    await expect(cancelar).toBeFocused();
    await cancelar.press('Enter');
    await expect(boton(page, 'Editar: Datos de contacto')).toBeFocused();
  });

  test('on a button that is disabled after the last step', async ({ velmora, page }) => {
    await velmora.signIn('completa', '/citas');
    // Leaves the current month first, so that "Hoy" has somewhere to go back to and can be
    // pressed.
    await boton(page, 'Mes siguiente').press('Enter');
    const hoy = boton(page, 'Hoy');
    await hoy.press('Enter');
    await expect(hoy).toBeDisabled();
    await expect(hoy).toBeFocused();
    await velmora.go('/comunicacion/documentacion');
    await boton(page, 'Mancha en el brazo').press('Enter');
    const siguiente = boton(page.getByRole('dialog'), 'Siguiente');
    // Two presses lead from the first picture to "3 / 3", and the third must change nothing.
    // press() does not wait for a button to be enabled, as click() would, so it can be used on the
    // disabled one.
    for (const donde of ['2 / 3', '3 / 3', '3 / 3']) {
      await siguiente.press('Enter');
      await expect(page.getByRole('dialog')).toContainText(donde);
    }
    await expect(siguiente).toBeDisabled();
    await expect(siguiente).toBeFocused();
  });
});

test('a screen reader says which days are free', async ({ velmora, page }) => {
  await velmora.signIn('completa', '/citas/solicitud-cita');
  await pulsar(page.getByRole('dialog'), 'Aceptar');
  await pulsar(page, /^Extracción de sangre/);
  await abrirCalendario(page);
  // Picks the first cell that carries the mark of a free day. The mark is only visual, so the
  // day's button must say the same in its accessible description.
  await expect(page.locator('td:has(.libres__dia) .calendario__dia').first()).toHaveAccessibleDescription(/Disponible/);
});
