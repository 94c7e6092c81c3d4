import { AppConstants } from '../config/app-constants';
import { StorageService } from '../storage/storage.service';

export const ESTANCIA = 'estancia';
const marca = () => String(Math.random());

/** Kept in memory alone: a reload always shows the account's holder. */
let deRepresentado: string | null = null;

/** The stay of one person on this tab's screen, as a mark that says nothing about them. The holder has one from sign-in to logout. */
export const Estancia = {
  actual: () => deRepresentado ?? sessionStorage.getItem(ESTANCIA),
  /** Before a reload, or in the tab from which this one was opened. Known until the holder's stay begins. */
  eraDeRepresentado: () => StorageService.getItem(AppConstants.keyRepresentado) === true,
  empezar(representado: boolean): void {
    deRepresentado = representado ? marca() : null;
    void StorageService.setItem(AppConstants.keyRepresentado, representado);
    if (!representado && !sessionStorage.getItem(ESTANCIA)) sessionStorage.setItem(ESTANCIA, marca());
  },
  terminar(): void {
    deRepresentado = null;
    sessionStorage.removeItem(ESTANCIA);
  },
};
