/*
 * Starts the simulated service as a command-line program: it listens on one port, prints the
 * addresses to open, and then one line for each test person with what a sign-in asks for. Codes
 * that the service sends arrive at `deliver`, which writes them to the same console.
 */
import { personas } from './world/personas';
import { Velmora } from './velmora';
import type { Options } from './world/world';

const port = Number(process.env['PORT'] ?? 4200);
const deliver: Options['deliver'] = ({ id }, { destino, texto }) => console.log(`\nTo ${destino}, for ${id}: the code ${texto}`);
/**
 * Nothing below runs until the port is open. If 4200 is taken, the message proposes PORT=4201 and
 * the process ends with code 1.
 */
const velmora = await new Velmora({ build: process.argv[2], deliver }).listen(port).catch((error: NodeJS.ErrnoException) => {
  console.error(error.code === 'EADDRINUSE' ? `Port ${port} is taken. Another one: PORT=${port + 1} npm start` : error);
  process.exit(1);
});

console.log(`
Velmora, with its simulated health service

  Signed in   ${velmora.origin}/Velmora/index.aspx
  Public      ${velmora.origin}/Velmora/info.aspx
  Phone app   ${velmora.origin}/phone/android/www/  (or ios; best in a narrow window)
              its false phone obeys the console: falsePhone.set({ sensor: 'face', prompt: 'cancel' })

Test people (choose one at the sign-in; password for the phone: Velmora1)
with their KELNU, identity document and date of birth. Each code that the service sends them will stand below.
`);
for (const { id, datos, fechaNacimiento, para } of personas) {
  // The stored date is turned round for reading: 1980-05-09 is printed as 09/05/1980.
  console.log(`  ${id.padEnd(14)} ${datos.kelnu}  ${(datos.nif ?? '').padEnd(9)}  ${fechaNacimiento.split('-').reverse().join('/')}  ${para}`);
}
