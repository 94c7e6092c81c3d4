import { AppConstants } from '../config/app-constants';
import { StorageService } from '../storage/storage.service';

export const STAY_KEY = 'estancia';
const randomMark = () => String(Math.random());

/** Kept only in memory, because a reload always shows the account's holder. */
let representedStay: string | null = null;

/**
 * One person's stay on the screen of this tab, as a random mark that says nothing about the person. The holder has one stay
 * from sign-in to sign-out.
 */
export const PersonStay = {
  current: () => representedStay ?? sessionStorage.getItem(STAY_KEY),
  /**
   * True when a represented person was on the screen before the reload, or in the tab from which this one was opened. Valid
   * until the holder's stay begins.
   */
  wasRepresented: () => StorageService.getItem(AppConstants.keyRepresentado) === true,
  begin(representado: boolean): void {
    representedStay = representado ? randomMark() : null;
    void StorageService.setItem(AppConstants.keyRepresentado, representado);
    if (!representado && !sessionStorage.getItem(STAY_KEY)) sessionStorage.setItem(STAY_KEY, randomMark());
  },
  end(): void {
    representedStay = null;
    sessionStorage.removeItem(STAY_KEY);
  },
};
