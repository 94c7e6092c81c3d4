/** The page that each kind of notification opens. A kind without a page leaves the patient on the current page. */
const ROUTES: Readonly<Record<number, string>> = {
  1: 'monitorizacion',
  2: 'notificaciones',
  3: 'informes',
  4: 'cartilla-vacunacion',
  5: 'citas',
  6: 'control-coagulacion',
  7: 'hoja-medicacion',
  8: 'usuario/datos',
  9: 'voluntades-anticipadas',
  10: 'datos-embarazo',
  11: 'copago',
  12: 'usuario/configuracion',
  13: 'informes/solicitud',
  14: 'informes',
};

export const notificationRoute = (tipo: string | number | undefined): string | undefined => ROUTES[Number(tipo)];
