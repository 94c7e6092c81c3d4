import type { Route, Routes } from '@angular/router';

const muestra = (path: string, loadComponent: Route['loadComponent']): Route => ({ path, loadComponent, data: { title: `Muestrario: ${path}` } });

/**
 * Every piece that pages are made of, to be seen and tried: `/Velmora/info.aspx#/muestrario`, or `/muestrario` once signed in.
 * The flavours "dev" and "muestrario" hold it. A new piece gets its place in a `*.muestra.ts`, and that file its line here.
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
