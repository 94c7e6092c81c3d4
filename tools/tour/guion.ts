/*
 * Describes, as data, the pages that the tour shows and the parts of each that become pictures.
 * For each entry `main.ts` goes to `ruta` if there is one, runs `preparar`, hides what `sin`
 * matches, measures each `de` and cuts one screenshot along those boxes. It does not load the page
 * anew in between, so an entry without `ruta` needs the state that the one before it left:
 * `estilos_vida` and the booking entries must keep their places. Order counts within `recortes`
 * too, because a picture without a step is blank where later ones cover it.
 */
import type { Page } from '@playwright/test';

/** A part of a page that becomes a picture of its own. */
export interface Recorte {
  /**
   * Start of the file name: `cabecera_tour` becomes `cabecera_tour--xs_es.webp` for Spanish on a
   * phone. Files are kept by name, so if two parts of a series share one, the later picture is
   * written and both refer to it.
   */
  nombre: string;
  /** The picture shows everything that this selector finds. */
  de: string;
  /** The step whose card points at it. */
  paso?: number;
  /** The height of an anchor that must be shorter than usual, so that its card finds room: in a wide window, and on a phone. */
  alto?: number;
  /**
   * Each height counts only in its own kind of window; the other falls back to the height of the
   * series. Both are ignored without `paso`. They are upper limits: with 360, `medir` ends a
   * longer box somewhere from 241 to 360 pixels down.
   */
  altoMovil?: number;
  /** True for a part that a phone's page does not have. */
  soloAncho?: boolean;
}

/** A page as the tour shows it. */
export interface Toma {
  /**
   * Names the background, `fondo_` and this, and the screenshot of a failure. An entry with the
   * name of `CABECERA` gets no background and is cut from the top of the window.
   */
  nombre: string;
  /** The first and the last step during which it is seen. */
  pasos: [number, number];
  /** Without an address, the tour goes on from the page before. */
  ruta?: string;
  /**
   * Runs once the router has arrived but before `sin` hides anything, so it may click what the
   * picture leaves out. It runs in every series that has the entry, so it must work in both
   * languages and at each width.
   */
  preparar?: (page: Page) => Promise<void>;
  /** Parts that are left out, to keep the page short. */
  sin?: string;
  /** Later pictures lie over earlier ones. */
  recortes: Recorte[];
}

/**
 * `*=` matches any part of the image's address. If several blocks match, `medir` draws one box
 * around them all.
 */
const bloque = (imagen: string) => `.list-dos-cols__item:has(img[src*="${imagen}"])`;
/** The hospital tab of the treatments, because the card names the other two. */
const PESTANA_HOSPITAL = '.pestanas-iguales > .nav > :nth-child(2)';
/**
 * Goes last in `recortes`, so that the picture of `.reserva` is blank beneath it. On a phone it is
 * dropped before measuring, because `medir` would wait in vain for a visible match.
 */
const pasosReserva = (nombre: string): Recorte => ({ nombre, de: '.asistente__pasos', soloAncho: true });

export const CABECERA: Toma = {
  nombre: 'cabecera',
  pasos: [1, 29],
  // `nth` counts from 0, so this waits for a second number. `medir` alone would go on as soon as
  // its first match is visible.
  preparar: (page) => page.locator('.user__icono .user__number').nth(1).waitFor(),
  recortes: [
    { nombre: 'cabecera_tour', de: '.pre-header, #cabecera' },
    { nombre: 'cabecera_dcha_tour', de: '.user__icono, .user__info', paso: 3 },
  ],
};

/** The pages below the header, in the order of the tour. No selector uses a text, so the same lines serve both languages. */
export const PAGINAS: Toma[] = [
  {
    nombre: 'inicio',
    pasos: [1, 4],
    // There is no `ruta`, because `recorrer` has already opened this page and waited for
    // `.resumen`, though not for this link.
    preparar: (page) => page.locator('.resumen-list [href$="cartilla-vacunacion"]').first().waitFor(),
    sin: `.resumen-list__item:nth-child(n + 3):not(:last-child), ${bloque('otros_tramites')}, ${bloque('comunicacion')}, .list-dos-cols__enlaces > :nth-child(n + 5)`,
    recortes: [
      { nombre: 'resumen_principal_1', de: '.resumen' },
      { nombre: 'resumen_principal_2', de: '.resumen__bloque', paso: 2 },
      { nombre: 'informes_principal', de: bloque('informacion_clinica'), paso: 4 },
      { nombre: 'citas_principal', de: bloque('citas') },
      { nombre: 'coronavirus_principal', de: bloque('coronavirus') },
      { nombre: 'automediciones_principal', de: bloque('monitorizacion') },
    ],
  },
  {
    nombre: 'informes',
    pasos: [5, 7],
    ruta: '/informes',
    sin: '.lista > :nth-child(n + 4), paginador > nav',
    recortes: [
      { nombre: 'hcr_informes', de: '.con-lateral > div > .tarjeta' },
      { nombre: 'listado_informes', de: 'informes-especializada', paso: 5 },
      { nombre: 'solicitud_informe', de: 'informes-lateral .tarjeta:has(.icon-forward)', paso: 6 },
      { nombre: 'subir_informe', de: 'informes-lateral .tarjeta:has(.icon-upload)', paso: 7 },
    ],
  },
  {
    nombre: 'medicacion',
    pasos: [8, 9],
    ruta: '/hoja-medicacion',
    sin: `.presentacion > :not(:first-child), tbody > :nth-child(n + 5), ${PESTANA_HOSPITAL}`,
    recortes: [
      { nombre: 'medicacion_cabecera', de: 'main h1, .pestanas-iguales > .nav', paso: 8 },
      { nombre: 'medicacion_lista', de: 'medicacion-actual pestanas', paso: 9, alto: 400, altoMovil: 360 },
    ],
  },
  {
    nombre: 'estilos_vida',
    pasos: [10, 10],
    // The tab is found by position on the page that `medicacion` left. Hiding the hospital tab
    // afterwards does not change which child is last.
    preparar: (page) => page.locator('.pestanas-iguales > .nav > :last-child').click(),
    sin: `.presentacion > :not(:first-child, :last-child), ${PESTANA_HOSPITAL}`,
    recortes: [
      { nombre: 'estilos_vida_cabecera', de: 'main h1, .pestanas-iguales > .nav' },
      { nombre: 'estilos_vida_lista', de: 'estilos-vida', paso: 10 },
    ],
  },
  {
    nombre: 'coagulacion',
    pasos: [11, 11],
    ruta: '/control-coagulacion',
    recortes: [{ nombre: 'control_coagulacion', de: 'app-anticoagulacion .con-lateral > *', paso: 11 }],
  },
  {
    nombre: 'vacunas',
    pasos: [12, 12],
    ruta: '/cartilla-vacunacion',
    sin: '.lista > :nth-child(n + 3)',
    recortes: [{ nombre: 'vacunas_tour', de: 'app-vacunas .tarjeta', paso: 12 }],
  },
  {
    nombre: 'voluntades',
    pasos: [13, 13],
    ruta: '/voluntades-anticipadas',
    sin: '.lista > :nth-child(n + 2)',
    recortes: [{ nombre: 'voluntades_anticipadas', de: 'app-voluntades .tarjeta', paso: 13 }],
  },
  {
    nombre: 'embarazo',
    pasos: [14, 14],
    ruta: '/datos-embarazo',
    sin: '.lista > :nth-child(n + 4)',
    recortes: [{ nombre: 'datos_embarazo', de: 'app-embarazo-list .tarjeta:has(.lista)', paso: 14 }],
  },
  {
    nombre: 'automediciones',
    pasos: [15, 17],
    ruta: '/monitorizacion',
    sin: 'avisos-hoy, .bloque--largo ~ .bloque, .cajas > :nth-child(n + 7), tbody > :nth-child(n + 5), paginador > nav',
    recortes: [
      { nombre: 'lista_automediciones', de: 'mediciones-hoy .tarjeta', paso: 16, alto: 500 },
      { nombre: 'add_tomahoy', de: 'mediciones-hoy .cabecera .btn', paso: 15 },
      { nombre: 'body_automediciones', de: 'mediciones-historial paginador' },
      { nombre: 'header_automedicion', de: 'mediciones-historial .cabecera', paso: 17 },
    ],
  },
  {
    nombre: 'citas',
    pasos: [18, 20],
    ruta: '/citas',
    // Today's video consultation is no ordinary appointment.
    preparar: (page) =>
      page
        .locator('[cita-proxima]')
        .first()
        .evaluate((cita) => cita.remove()),
    sin: '[cita-proxima]:nth-child(n + 4)',
    recortes: [
      { nombre: 'listado_citas_tour', de: 'citas-proximas .tarjeta:has(.lista)', paso: 18, altoMovil: 270 },
      { nombre: 'calendario_citas_tour', de: '.tarjeta:has(calendario-citas)', paso: 19 },
      { nombre: 'cita_previa_tour', de: 'citas-lateral .tarjeta:has([href$="solicitud-cita"])', paso: 20 },
    ],
  },
  {
    nombre: 'reserva_motivo',
    pasos: [21, 21],
    ruta: '/citas/solicitud-cita',
    // `reposar` waits until no open dialog is visible, so one left open would end the run with a
    // timeout.
    preparar: (page) => page.locator('dialog .btn-default').click(),
    sin: '.elecciones > :nth-child(n + 6)',
    recortes: [
      { nombre: 'solicitud_cita_servicio', de: '.reserva' },
      { nombre: 'solicitud_cita_paso1', de: 'app-citas-solicitud-paso1', paso: 21 },
      pasosReserva('solicitud_cita_pasos'),
    ],
  },
  {
    nombre: 'reserva_fechas',
    pasos: [22, 22],
    // Goes on from the first booking step, left open by `reserva_motivo`. Each click waits for its
    // button to appear, so the order of the lines is the order of the steps.
    async preparar(page) {
      await page.locator('app-citas-solicitud-paso1 button.eleccion').nth(2).click();
      await page.locator('app-citas-solicitud-paso2 button.eleccion').first().click();
      // Found by role and position, without a label, so it works in both languages. `check` also
      // fails if the radio does not end up chosen.
      await page.getByRole('radio').nth(1).check();
    },
    recortes: [
      { nombre: 'solicitud_cita_fechas', de: '.reserva' },
      { nombre: 'solicitud_cita_paso2', de: 'app-citas-solicitud-paso4 > :not(.acciones)', paso: 22 },
      pasosReserva('solicitud_cita_pasos2'),
    ],
  },
  {
    nombre: 'reserva_calendario',
    pasos: [23, 23],
    async preparar(page) {
      await page.locator('.reserva__otra button').click();
      // `attached` asks only that a day exists, not that it is visible; `medir` later waits for
      // `.libres` to be seen.
      await page.locator('.libres__dia').first().waitFor({ state: 'attached' });
    },
    recortes: [
      { nombre: 'solicitud_cita_paso3', de: '.reserva' },
      { nombre: 'solicitud_cita_calendario', de: '.libres', paso: 23 },
      pasosReserva('solicitud_cita_pasos2'),
    ],
  },
  {
    nombre: 'reserva_hecha',
    pasos: [24, 24],
    // Starts in the calendar that `reserva_calendario` left open, and must leave it before
    // choosing a time and confirming.
    async preparar(page) {
      await page.locator('.reserva .acciones .icon-left-open').click();
      // `check` does nothing to a radio that is already chosen, so this holds whether or not the
      // earlier choice survived the calendar.
      await page.getByRole('radio').nth(1).check();
      await page.locator('.reserva .acciones .btn-default').click();
    },
    recortes: [
      { nombre: 'solicitud_cita_paso4', de: '.reserva' },
      { nombre: 'solicitud_cita_confirmacion', de: 'app-citas-solicitud-paso7', paso: 24, alto: 480, altoMovil: 350 },
    ],
  },
  {
    nombre: 'usuario',
    pasos: [25, 25],
    ruta: '/usuario/datos',
    recortes: [{ nombre: 'datos_usuario', de: '.datos-usuario .tarjeta', paso: 25 }],
  },
  {
    nombre: 'copago',
    pasos: [26, 27],
    ruta: '/copago',
    recortes: [
      { nombre: 'listado_copago', de: 'app-copago-list .tarjeta:has(.lista)', paso: 26 },
      { nombre: 'solicitud_copago', de: 'app-copago-list .tarjeta:has(.icon-pencil)', paso: 27 },
      { nombre: 'info_copago', de: 'app-copago-list .tarjeta:has(.icon-export)' },
    ],
  },
  {
    nombre: 'coronavirus',
    pasos: [28, 29],
    ruta: '/coronavirus/pruebas',
    // `first` is needed because Playwright refuses to click a locator with several matches.
    // `medir` skips hidden elements, so the first box below surrounds whatever this click leaves
    // visible of its two selectors.
    preparar: (page) => page.locator('button.boton-cubre').first().click(),
    sin: '.lista > :nth-child(n + 4), paginador > nav',
    recortes: [
      { nombre: 'listado_coronavirus', de: '.resultado-prueba, listado-paginado', paso: 28 },
      { nombre: 'contactos_coronavirus', de: 'tarjeta-recomendaciones .tarjeta', paso: 29 },
    ],
  },
];
