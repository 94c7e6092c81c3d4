import { expect, test } from './velmora';

for (const platform of ['android', 'ios'] as const) {
  test(`${platform}: a patient signs in with code and password`, async ({ velmora }) => {
    const page = await velmora.phone({ platform });
    await velmora.signInPhone('completa', '/citas');
    await expect(page).toHaveURL(/#\/citas$/);
    const [{ body }] = velmora.received('getObtenerDatosBasicosPacienteZELKA');
    expect(body.deviceId).toBe(velmora.device.uuid);
  });
}
