import { AppConstants } from '../config/app-constants';
import { StorageService } from '../storage/storage.service';

/** A user who signed in on this device and wants to be remembered. */
export interface UsuarioRecordado {
  kelnu: string;
  nombreCompleto: string;
  recordar: boolean;
  /** True when the phone keeps the password behind a finger or a face. */
  touchFaceId: boolean;
}

/** The users remembered on this device, the latest last. A damaged list counts as no list. */
export function getUserPreferences(): UsuarioRecordado[] | null {
  try {
    return StorageService.getObjectArray<UsuarioRecordado[]>(AppConstants.keyUserPreferences);
  } catch {
    return null;
  }
}

export function saveUser(usuario: UsuarioRecordado): void {
  const usuarios = getUserPreferences() ?? [];
  const conocido = usuarios.some(({ kelnu }) => kelnu === usuario.kelnu);
  guardar(conocido ? usuarios.map((otro) => (otro.kelnu === usuario.kelnu ? usuario : otro)) : [...usuarios, usuario]);
}

export function deleteUser(kelnu: string): UsuarioRecordado[] | null {
  const usuarios = getUserPreferences();
  const quedan = usuarios?.filter((usuario) => usuario.kelnu !== kelnu) ?? null;
  if (quedan && quedan.length !== usuarios!.length) guardar(quedan);
  return quedan;
}

const guardar = (usuarios: UsuarioRecordado[]) => void StorageService.setItem(AppConstants.keyUserPreferences, JSON.stringify(usuarios));
