import { inject, Injectable } from '@angular/core';
import { GlobalService } from '../session/global.service';
import { deleteUser, getUserPreferences, saveUser, type UsuarioRecordado } from '../session/usuarios-recordados';
import { CANCELADO } from './cerraduras';
import { TouchFaceIdService, type Sensor } from './touch-face-id.service';

type Usuario = Omit<UsuarioRecordado, 'touchFaceId'>;

/**
 * Whom this phone remembers, and whose password it keeps behind a finger or the face: the list and the lock change together
 * here. Where nobody is named, it is the person on screen.
 */
@Injectable({ providedIn: 'root' })
export class VinculoService {
  private readonly globalService = inject(GlobalService);
  private readonly tfid = inject(TouchFaceIdService);

  constructor() {
    this.tfid.lockLost$.subscribe(() => {
      for (const usuario of this.recordados().filter(({ touchFaceId }) => touchFaceId)) {
        saveUser({ ...usuario, touchFaceId: false });
        this.borrar(usuario.kelnu).catch(() => undefined);
      }
    });
  }

  /** Null in a browser, and on a phone that knows no finger or face. */
  sensor = (): Promise<Sensor | null> => this.tfid.isAvailable().catch(() => null);

  recordados = () => getUserPreferences() ?? [];
  recordado = (kelnu = this.enPantalla().kelnu) => this.recordados().find((usuario) => usuario.kelnu === kelnu);

  /** A link that they have stays: a sensor that is out of order today does not undo it. */
  recordar(usuario: Usuario): void {
    saveUser({ ...usuario, touchFaceId: !!this.recordado(usuario.kelnu)?.touchFaceId });
  }

  /** The password goes with the name, also when it is of no more use. */
  olvidar(kelnu: string): void {
    deleteUser(kelnu);
    this.borrar(kelnu).catch(() => undefined);
  }

  /**
   * Tells the patient how it went. Whoever was remembered stays so, also when it fails.
   * @param antes what there is to tell besides, whatever becomes of the link
   */
  async vincular(password: string, usuario = this.enPantalla(), antes?: string): Promise<boolean> {
    const recordado = this.recordado(usuario.kelnu);
    const touchFaceId = await this.tfid.save(usuario.kelnu, password, antes);
    const guardado = touchFaceId ? usuario : recordado;
    if (guardado) saveUser({ ...guardado, touchFaceId });
    return touchFaceId;
  }

  /** Rejects when the phone still holds the password. */
  async desvincular(kelnu = this.enPantalla().kelnu): Promise<void> {
    await this.borrar(kelnu);
    const recordado = this.recordado(kelnu);
    if (recordado) saveUser({ ...recordado, touchFaceId: false });
  }

  /** For whoever is about to link anew: the plugin that every Android has. It opens nothing of the other one, so nobody else may have a link there. */
  estrenarCerradura(): void {
    const { kelnu } = this.enPantalla();
    if (!this.recordados().some((otro) => otro.touchFaceId && otro.kelnu !== kelnu)) this.tfid.updatePlugin();
  }

  /** A new password takes the place of the one behind the lock. */
  async renovar(password: string, usuario = this.enPantalla(), antes?: string): Promise<void> {
    await this.desvincular(usuario.kelnu).catch(() => undefined);
    await this.vincular(password, usuario, antes);
  }

  /** Asks for the finger or the face. A password that the phone does not give out is discarded. */
  async abrir(kelnu: string): Promise<{ password: string } | 'cancelado' | 'perdido'> {
    try {
      const password = await this.tfid.verify(kelnu);
      if (password) return { password };
    } catch (error) {
      if (error === CANCELADO) return 'cancelado';
    }
    this.olvidar(kelnu);
    this.tfid.updatePlugin();
    return 'perdido';
  }

  /** The same for whoever is signed in already: what fails costs nobody their link. */
  leer = (kelnu: string): Promise<string | null> => this.tfid.verify(kelnu).catch(() => null);

  /** The phone's own key goes with the last of those whom it remembers. */
  private borrar = (kelnu: string) => this.tfid.delete(kelnu, !this.recordados().some((otro) => otro.kelnu !== kelnu));

  /** Read before anything is waited for: the session may end meanwhile. */
  private enPantalla(): Usuario {
    return { kelnu: this.globalService.globalData().kelnu ?? '', nombreCompleto: this.globalService.nombreCompleto() ?? '', recordar: true };
  }
}
