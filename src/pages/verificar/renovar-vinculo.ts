import type { Injector } from '@angular/core';
import { getUserPreferences, saveUser } from '@core/session/usuarios-recordados';

/** Where a finger or the face signs a patient in, the password behind it is the old one: the new one takes its place. */
export async function renovarVinculo(injector: Injector, kelnu: string, password: string): Promise<void> {
  const usuario = getUserPreferences()?.find((recordado) => recordado.kelnu === kelnu && recordado.touchFaceId);
  if (!usuario) return;
  const { TouchFaceIdService } = await import('@core/device/touch-face-id.service');
  const touchFaceIdService = injector.get(TouchFaceIdService);
  if (!(await touchFaceIdService.isAvailable().catch(() => null))) return;
  await touchFaceIdService.delete(kelnu).catch(() => undefined);
  saveUser({ ...usuario, touchFaceId: await touchFaceIdService.save(kelnu, password) });
}
