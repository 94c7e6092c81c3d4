import type { Routes } from '@angular/router';

/**
 * Every piece that pages are made of, to be seen and tried: `/Velmora/info.aspx#/muestrario`, or `/muestrario` once signed in.
 * The flavours "dev" and "muestrario" hold it. A new piece gets its place in a `*.muestra.ts`, and that file its line here.
 */
export const rutasMuestrario: Routes = [
  {
    path: 'muestrario',
    loadComponent: () => import('./muestrario.component').then((m) => m.MuestrarioComponent),
    data: { title: 'Muestrario' },
    children: [
      { path: 'piezas', loadComponent: () => import('./piezas.muestra').then((m) => m.PiezasMuestra) },
      { path: 'textos', loadComponent: () => import('./textos.muestra').then((m) => m.TextosMuestra) },
      { path: 'documentos', loadComponent: () => import('./documentos.muestra').then((m) => m.DocumentosMuestra) },
      { path: 'pantalla', loadComponent: () => import('./pantalla.muestra').then((m) => m.PantallaMuestra) },
      { path: 'fechas', loadComponent: () => import('./fechas.muestra').then((m) => m.FechasMuestra) },
      { path: 'formularios', loadComponent: () => import('./formularios.muestra').then((m) => m.FormulariosMuestra) },
      { path: 'subidas', loadComponent: () => import('./subidas.muestra').then((m) => m.SubidasMuestra) },
      { path: '', pathMatch: 'full', redirectTo: 'textos' },
    ],
  },
];
