const KEY = 'estancia';

/**
 * One stay of the account's holder on this tab's screen, as a mark that says nothing about them. It outlives a reload, which
 * always shows the holder; a logout or a switch ends it, and whoever is represented has none.
 */
export const Estancia = {
  actual: () => sessionStorage.getItem(KEY),
  empezar: () => sessionStorage.setItem(KEY, Estancia.actual() ?? String(Math.random())),
  terminar: () => sessionStorage.removeItem(KEY),
};
