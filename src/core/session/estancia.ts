import { KEYS } from './de-sesion';

const marca = () => String(Math.random());

/** Kept in memory alone: a reload always shows the account's holder. */
let deRepresentado: string | null = null;

/** The stay of one person on this tab's screen, as a mark that says nothing about them. The holder has one from sign-in to logout. */
export const Estancia = {
  actual: () => deRepresentado ?? sessionStorage.getItem(KEYS.estancia),
  /** Before a reload; known until the holder's stay begins. */
  eraDeRepresentado: () => !!sessionStorage.getItem(KEYS.representado),
  empezar(representado: boolean): void {
    deRepresentado = representado ? marca() : null;
    if (representado) return sessionStorage.setItem(KEYS.representado, 'true');
    sessionStorage.removeItem(KEYS.representado);
    if (!sessionStorage.getItem(KEYS.estancia)) sessionStorage.setItem(KEYS.estancia, marca());
  },
  terminar(): void {
    deRepresentado = null;
    sessionStorage.removeItem(KEYS.estancia);
    sessionStorage.removeItem(KEYS.representado);
  },
};
