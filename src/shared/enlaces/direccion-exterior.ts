type Direccion = string | null | undefined;

const si = (esDeLas: RegExp) => (direccion: Direccion) => {
  const limpia = direccion?.trim() ?? '';
  return esDeLas.test(limpia) ? limpia : '';
};

/** The address of a web page, as the server has written it; empty when the text is no such address. */
export const paginaWeb = si(/^https?:\/\//i);

/** The same for every address that a link may open: a web page, a telephone number, an e-mail address. */
export const direccionExterior = si(/^(https?:\/\/|tel:|mailto:)/i);
