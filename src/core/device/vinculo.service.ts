import { inject, Injectable } from '@angular/core';
import { GlobalService } from '../session/global.service';
import { deleteUser, getUserPreferences, saveUser, unlinkUser, type UsuarioRecordado } from '../session/usuarios-recordados';
import { CANCELLED } from './fingerprint-locks';
import { TouchFaceIdService, type Sensor } from './touch-face-id.service';

type Usuario = Omit<UsuarioRecordado, 'touchFaceId'>;

/**
 * The patients that this phone remembers, and those whose password it keeps behind a finger or a face. The list and the
 * stored passwords change together here. Without a parameter, the methods mean the patient on the screen.
 */
@Injectable({ providedIn: 'root' })
export class VinculoService {
  private readonly globalService = inject(GlobalService);
  private readonly tfid = inject(TouchFaceIdService);

  constructor() {
    this.tfid.lockLost$.subscribe(() => {
      for (const { kelnu } of this.recordados().filter(({ touchFaceId }) => touchFaceId)) {
        unlinkUser(kelnu);
        this.borrar(kelnu).catch(() => undefined);
      }
    });
  }

  /** Null in a browser, and on a phone that knows no finger or face. */
  sensor = (): Promise<Sensor | null> => this.tfid.isAvailable().catch(() => null);

  recordados = () => getUserPreferences() ?? [];
  recordado = (kelnu = this.enPantalla().kelnu) => this.recordados().find((usuario) => usuario.kelnu === kelnu);

  /** Keeps an existing link to the finger or the face, because a sensor that does not work today must not remove it. */
  recordar(usuario: Usuario): void {
    saveUser({ ...usuario, touchFaceId: !!this.recordado(usuario.kelnu)?.touchFaceId });
  }

  /** Also deletes the password, even when it can no longer be used. */
  olvidar(kelnu: string): void {
    deleteUser(kelnu);
    this.borrar(kelnu).catch(() => undefined);
  }

  /**
   * Links the password to the finger or the face, and tells the patient the result. A remembered patient stays remembered,
   * even after an error.
   * @param antes a text to show as well, whatever the result
   */
  async vincular(password: string, usuario = this.enPantalla(), antes?: string): Promise<boolean> {
    const recordado = this.recordado(usuario.kelnu);
    const touchFaceId = await this.tfid.save(usuario.kelnu, password, antes);
    const guardado = touchFaceId ? usuario : recordado;
    if (guardado) saveUser({ ...guardado, touchFaceId });
    return touchFaceId;
  }

  /** Rejects when the phone still has the password. */
  async desvincular(kelnu = this.enPantalla().kelnu): Promise<void> {
    await this.borrar(kelnu);
    unlinkUser(kelnu);
  }

  /**
   * Changes to the plugin that every Android has, for a patient who is about to link again. That plugin cannot read the
   * passwords of the other one, so this happens only when no other patient has a link on the phone.
   */
  estrenarPlugin(): void {
    const { kelnu } = this.enPantalla();
    if (!this.recordados().some((otro) => otro.touchFaceId && otro.kelnu !== kelnu)) this.tfid.updatePlugin();
  }

  /** Replaces the linked password with the new one. */
  async renovar(password: string, usuario = this.enPantalla(), antes?: string): Promise<void> {
    await this.desvincular(usuario.kelnu).catch(() => undefined);
    await this.vincular(password, usuario, antes);
  }

  /** Asks for the finger or the face. Deletes a password that the phone does not return. */
  async abrir(kelnu: string): Promise<{ password: string } | 'cancelado' | 'perdido'> {
    try {
      const password = await this.tfid.verify(kelnu);
      if (password) return { password };
    } catch (error) {
      if (error === CANCELLED) return 'cancelado';
    }
    this.olvidar(kelnu);
    this.tfid.updatePlugin();
    return 'perdido';
  }

  /** The same for a patient who is already signed in: an error does not remove the link. */
  leer = (kelnu: string): Promise<string | null> => this.tfid.verify(kelnu).catch(() => null);

  /** Also deletes the phone's own key, when the phone remembers no other patient. */
  private borrar = (kelnu: string) => this.tfid.delete(kelnu, !this.recordados().some((otro) => otro.kelnu !== kelnu));

  /** Callers read this before they wait for anything, because the session may end meanwhile. */
  private enPantalla(): Usuario {
    return { kelnu: this.globalService.globalData().kelnu ?? '', nombreCompleto: this.globalService.nombreCompleto() ?? '', recordar: true };
  }
}
