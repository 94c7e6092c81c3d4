import type { Route, Routes } from '@angular/router';

const muestra = (path: string, loadComponent: Route['loadComponent']): Route => ({ path, loadComponent, data: { title: `Muestrario: ${path}` } });

/**
 * Shows every part from which pages are built, to look at and to try: `/Velmora/info.aspx#/muestrario`, or `/muestrario` once signed in.
 * The builds "dev" and "muestrario" contain it. Add a new part to a `*.muestra.ts`, and add a new file of that kind here.
 */
export const rutasMuestrario: Routes = [
  {
    path: 'muestrario',
    loadComponent: () => import('./muestrario.component').then((m) => m.MuestrarioComponent),
    children: [
      muestra('textos', () => import('./textos.muestra').then((m) => m.TextosMuestra)),
      muestra('piezas', () => import('./piezas.muestra').then((m) => m.PiezasMuestra)),
      muestra('dialogos', () => import('./dialogos.muestra').then((m) => m.DialogosMuestra)),
      muestra('documentos', () => import('./documentos.muestra').then((m) => m.DocumentosMuestra)),
      muestra('pantalla', () => import('./pantalla.muestra').then((m) => m.PantallaMuestra)),
      muestra('fechas', () => import('./fechas.muestra').then((m) => m.FechasMuestra)),
      muestra('formularios', () => import('./formularios.muestra').then((m) => m.FormulariosMuestra)),
      muestra('subidas', () => import('./subidas.muestra').then((m) => m.SubidasMuestra)),
      { path: '', pathMatch: 'full', redirectTo: 'textos' },
    ],
  },
];
