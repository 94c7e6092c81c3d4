import type { Routes } from '@angular/router';

/** The app that patients get has no such page; see `muestrario.routes.dev.ts`. */
export const rutasMuestrario: Routes = [];
