import { personas } from './world/personas';
import { Velmora } from './velmora';

const port = Number(process.env['PORT'] ?? 4200);
const velmora = await new Velmora({ build: process.argv[2] }).listen(port).catch((error: NodeJS.ErrnoException) => {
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
`);
for (const { id, datos, para } of personas) console.log(`  ${id.padEnd(14)} ${datos.kelnu}  ${para}`);
