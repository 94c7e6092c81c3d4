import { inject, Injectable } from '@angular/core';
import { TouchFaceIdService } from '@core/device/touch-face-id.service';
import { GlobalService } from '@core/session/global.service';
import { getUserPreferences, saveUser } from '@core/session/usuarios-recordados';

/** Whether a finger or the face signs the patient in on this phone. */
@Injectable({ providedIn: 'root' })
export class VinculoService {
  private readonly globalService = inject(GlobalService);
  private readonly tfid = inject(TouchFaceIdService);

  /** The patient as this phone remembers them. */
  recordado = () => getUserPreferences()?.find(({ kelnu }) => kelnu === this.kelnu());

  /** Tells the patient how it went. Whoever was remembered stays so, also when it fails. */
  async vincular(password: string): Promise<boolean> {
    // The session may end while the phone's word is being read.
    const [kelnu, nombreCompleto, recordado] = [this.kelnu(), this.globalService.nombreCompleto() ?? '', this.recordado()];
    const touchFaceId = await this.tfid.save(kelnu, password);
    if (touchFaceId) saveUser({ kelnu, nombreCompleto, recordar: true, touchFaceId });
    else if (recordado) saveUser({ ...recordado, touchFaceId });
    return touchFaceId;
  }

  /** Rejects when the phone still holds the password. */
  async desvincular(): Promise<void> {
    await this.tfid.delete(this.kelnu());
    const recordado = this.recordado();
    if (recordado) saveUser({ ...recordado, touchFaceId: false });
  }

  private readonly kelnu = () => this.globalService.globalData().kelnu ?? '';
}
