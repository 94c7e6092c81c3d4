import { readFileSync } from 'node:fs';
import { join } from 'node:path';

/** The library of the outside meeting service. */
export const reunionesScript = readFileSync(join(import.meta.dirname, 'servicio-reuniones.js'), 'utf8');
