import { AppConstants } from '../config/app-constants';
import { StorageService } from '../storage/storage.service';

export const ESTANCIA = 'estancia';
const marca = () => String(Math.random());

/** Kept only in memory, because a reload always shows the account's holder. */
let deRepresentado: string | null = null;

/**
 * One person's stay on the screen of this tab, as a random mark that says nothing about the person. The holder has one stay
 * from sign-in to sign-out.
 */
export const Estancia = {
  actual: () => deRepresentado ?? sessionStorage.getItem(ESTANCIA),
  /**
   * True when a represented person was on the screen before the reload, or in the tab from which this one was opened. Valid
   * until the holder's stay begins.
   */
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
