type Direccion = string | null | undefined;

const si = (esDeLas: RegExp) => (direccion: Direccion) => {
  const limpia = direccion?.trim() ?? '';
  return esDeLas.test(limpia) ? limpia : '';
};

/** The address of a web page, as the server has written it; empty where it is none. */
export const paginaWeb = si(/^https?:\/\//i);

/** The same for all that a link may lead to: a page, a number to call, a mail address. */
export const direccionExterior = si(/^(https?:\/\/|tel:|mailto:)/i);
