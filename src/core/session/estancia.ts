const KEY = 'estancia';
const marca = () => String(Math.random());

/** Kept in memory alone: a reload always shows the account's holder. */
let deRepresentado: string | null = null;

/** The stay of one person on this tab's screen, as a mark that says nothing about them. The holder has one from sign-in to logout. */
export const Estancia = {
  actual: () => deRepresentado ?? sessionStorage.getItem(KEY),
  empezar(representado: boolean): void {
    deRepresentado = representado ? marca() : null;
    if (!representado && !sessionStorage.getItem(KEY)) sessionStorage.setItem(KEY, marca());
  },
  terminar(): void {
    deRepresentado = null;
    sessionStorage.removeItem(KEY);
  },
};
