import { StorageService } from '../storage/storage.service';
import { KEYS } from './de-sesion';

const marca = () => String(Math.random());

/** Kept in memory alone: a reload always shows the account's holder. */
let deRepresentado: string | null = null;

/** The stay of one person on this tab's screen, as a mark that says nothing about them. The holder has one from sign-in to logout. */
export const Estancia = {
  actual: () => deRepresentado ?? sessionStorage.getItem(KEYS.estancia),
  /** Before a reload, or in the tab from which this one was opened. Known until the holder's stay begins. */
  eraDeRepresentado: () => !!StorageService.getItem(KEYS.representado),
  empezar(representado: boolean): void {
    deRepresentado = representado ? marca() : null;
    if (representado) return void StorageService.setItem(KEYS.representado, true);
    // The other tab stays with the person for whom it acts.
    if (!StorageService.isCopied(KEYS.representado)) void StorageService.removeItem(KEYS.representado);
    if (!sessionStorage.getItem(KEYS.estancia)) sessionStorage.setItem(KEYS.estancia, marca());
  },
  terminar(): void {
    deRepresentado = null;
    sessionStorage.removeItem(KEYS.estancia);
    void StorageService.removeItem(KEYS.representado);
  },
};
