import type { Routes } from '@angular/router';

/** Empty, because the app for patients has no samples; see `muestrario.routes.dev.ts`. */
export const rutasMuestrario: Routes = [];
