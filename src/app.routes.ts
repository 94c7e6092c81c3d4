/*
 * Builds two route tables, one for signed-in patients and one for everybody, and exports an empty
 * one as the router's first configuration. The router takes the first route that matches, so the
 * '**' redirect must stay last in each table: an unknown address ends at /inicio in the private
 * one and at /tour in the public one. Pages used in both tables share one loader, while guards and
 * titles are set on each route. The coronavirus pages form their own group because two guards are
 * asked before its children open; the spread stands first there, so that list replaces any
 * canActivateChild from con().
 */
import type { Routes } from '@angular/router';
import { titled } from '@core/routing/feature-routes';
import { UnsentDataGuard } from '@core/routing/back-navigation';
import { paginaSinCargar } from '@core/routing/sin-cargar';
import { CredencialCompletaGuard, CredencialGuard, LoginGuard, PendientesGuard } from '@core/session/guards';
import { translationMarker as t } from '@core/texts/translation-marker';
import { rutasMuestrario } from '@muestrario/muestrario.routes';
import { paginasCoronavirus } from '@pages/coronavirus/coronavirus.routes';
import { InicioComponent } from '@pages/inicio/inicio.component';
import { rutasVerificacion } from '@pages/verificar/verificar.routes';
import { PaginaSueltaComponent } from '@shell/pagina-suelta.component';
import { ShellComponent } from '@shell/shell.component';

/**
 * import() runs when the router calls the function, not when this module loads, so the page stays
 * out of the code needed at the start, unlike InicioComponent, which is imported statically. The
 * then() picks the class from the module's named exports, so it must follow if the class is
 * renamed.
 */
const verificar = () => import('@pages/verificar/verificar.component').then((m) => m.VerificarComponent);
const verificarBorrar = () => import('@pages/verificar/verificar-borrar.component').then((m) => m.VerificarBorrarComponent);
/**
 * Open without a guard in both tables. The shell route wraps its title in titled(), while the
 * public route gives a bare title, so a change of wording has to be made in both places.
 */
const faqs = () => import('@pages/faqs/faqs.component').then((m) => m.FaqsComponent);
/**
 * The private route asks CredencialCompletaGuard first, the public one has no guard. The public
 * '**' redirect leads here, so a guard that refused on that route would leave unknown addresses
 * without a page to land on.
 */
const tour = () => import('@pages/tour/tour.component').then((m) => m.TourComponent);
/**
 * Needs CredencialGuard in the shell but is open in the public table, whereas the privacy page is
 * open in both.
 */
const aviso = () => import('@pages/informacion/aviso.component').then((m) => m.AvisoComponent);
const privacidad = () => import('@pages/informacion/privacidad.component').then((m) => m.PrivacidadComponent);

/** Pages of the shell that do not belong to a feature. */
const paginasShell: Routes = [
  paginaSinCargar,
  { path: '', pathMatch: 'full', redirectTo: '/inicio' },
  { path: 'inicio', component: InicioComponent, canActivate: [CredencialCompletaGuard], data: { title: t('Inicio') } },
  {
    path: 'encuesta',
    // Guards are checked before the router asks for this component, so a refused visit does not
    // fetch it by itself. Preloading, which the app module turns on, may still do so, since
    // canActivate does not hold it back.
    loadComponent: () => import('@pages/formularios/encuesta.component').then((m) => m.EncuestaComponent),
    canActivate: [CredencialCompletaGuard],
    data: titled(t('Encuesta')),
  },
  { path: 'faq', loadComponent: faqs, data: titled(t('Preguntas frecuentes')) },
  { path: 'tour', loadComponent: tour, canActivate: [CredencialCompletaGuard], data: { title: t('Bienvenida') } },
  {
    path: 'incidencias',
    // Asks CredencialGuard, not the CredencialCompletaGuard of the survey above. They are separate
    // checks, so swapping them can change who gets to this page.
    loadComponent: () => import('@pages/formularios/incidencias.component').then((m) => m.IncidenciasComponent),
    canActivate: [CredencialGuard],
    data: titled(t('Incidencias')),
  },
  {
    path: 'reclamaciones',
    loadComponent: () => import('@pages/formularios/reclamaciones.component').then((m) => m.ReclamacionesComponent),
    canActivate: [CredencialGuard],
    data: titled(t('Sugerencias, agradecimientos y reclamaciones')),
  },
  { path: 'aviso-legal', loadComponent: aviso, canActivate: [CredencialGuard], data: titled(t('Aviso legal')) },
  {
    path: 'links',
    loadComponent: () => import('@pages/informacion/link.component').then((m) => m.LinkComponent),
    canActivate: [CredencialGuard],
    data: titled(t('Enlaces de interés')),
  },
  {
    path: 'about',
    loadComponent: () => import('@pages/informacion/about.component').then((m) => m.AboutComponent),
    canActivate: [CredencialGuard],
    data: titled(t('Acerca de')),
  },
  { path: 'privacidad', loadComponent: privacidad, data: titled(t('Política de privacidad')) },
];

/**
 * The features, each in its own chunk. Their routes have the titles, guards and permissions. The chunks load in the background
 * in this order, so what patients open most stands first.
 */
const modulos: Routes = [
  { path: 'informes', loadChildren: () => import('@pages/informes/informes.module').then((m) => m.InformesModule) },
  { path: 'citas', loadChildren: () => import('@pages/citas/citas.module').then((m) => m.CitasModule) },
  { path: 'monitorizacion', loadChildren: () => import('@pages/automediciones/automediciones.module').then((m) => m.AutomedicionesModule) },
  { path: 'hoja-medicacion', loadChildren: () => import('@pages/tratamientos/tratamientos.module').then((m) => m.TratamientosModule) },
  { path: 'notificaciones', loadChildren: () => import('@pages/notificaciones/notificaciones.module').then((m) => m.NotificacionesModule) },
  { path: 'usuario', loadChildren: () => import('@pages/usuario/usuario.module').then((m) => m.UsuarioModule) },
  { path: 'cartilla-vacunacion', loadChildren: () => import('@pages/vacunas/vacunas.module').then((m) => m.VacunasModule) },
  { path: 'comunicacion', loadChildren: () => import('@pages/comunicacion/comunicacion.module').then((m) => m.ComunicacionModule) },
  { path: 'coronavirus', loadChildren: () => import('@pages/coronavirus/coronavirus.module').then((m) => m.CoronavirusModule) },
  { path: 'control-coagulacion', loadChildren: () => import('@pages/anticoagulacion/anticoagulacion.module').then((m) => m.AnticoagulacionModule) },
  { path: 'datos-embarazo', loadChildren: () => import('@pages/embarazo/embarazo.module').then((m) => m.EmbarazoModule) },
  { path: 'voluntades-anticipadas', loadChildren: () => import('@pages/voluntades/voluntades.module').then((m) => m.VoluntadesModule) },
  { path: 'listas-espera', loadChildren: () => import('@pages/listas-espera/listas-espera.module').then((m) => m.ListasEsperaModule) },
  { path: 'login', canActivate: [LoginGuard], loadChildren: () => import('@pages/login/login.module').then((m) => m.LoginModule) },
  { path: 'copago', loadChildren: () => import('@pages/copago/copago.module').then((m) => m.CopagoModule) },
  { path: 'videoconsulta', loadChildren: () => import('@pages/videoconsultas/videoconsultas.module').then((m) => m.VideoConsultasModule) },
  { path: 'donacion', loadChildren: () => import('@pages/donacion/donacion.module').then((m) => m.DonacionModule) },
  { path: 'otras-apps', loadChildren: () => import('@pages/otras-apps/otras-apps.module').then((m) => m.OtrasAppsModule) },
  { path: 'pruebas', pathMatch: 'full', redirectTo: '/coronavirus/pruebas' },
];

/** For signed-in patients. */
export const rutasPrivadas: Routes = [
  ShellComponent.withShell([...modulos, ...paginasShell]),
  PaginaSueltaComponent.con([...rutasMuestrario, ...rutasVerificacion]),
  { ...PaginaSueltaComponent.con(paginasCoronavirus), canActivateChild: [UnsentDataGuard, PendientesGuard] },
  { path: '**', redirectTo: '/inicio' },
];

/** For everybody, without the shell. */
export const rutasPublicas: Routes = [
  PaginaSueltaComponent.con([
    ...rutasMuestrario,
    paginaSinCargar,
    {
      path: '',
      pathMatch: 'full',
      // Loads the component directly, while the private table reaches the same feature through
      // OtrasAppsModule. What that module's routes set, such as titles or guards, does not apply
      // here, so this route has to give its own title.
      loadComponent: () => import('@pages/otras-apps/otras-apps.component').then((m) => m.OtrasAppsComponent),
      data: titled(t('Otras Apps')),
    },
    { path: 'tour', loadComponent: tour, data: { title: t('Bienvenida') } },
    { path: 'faq', loadComponent: faqs, data: { title: t('Preguntas frecuentes') } },
    { path: 'aviso-legal', loadComponent: aviso, data: { title: t('Aviso legal') } },
    { path: 'privacidad', loadComponent: privacidad, data: { title: t('Política de privacidad') } },
    { path: 'verificacion/olvido', loadComponent: verificar, data: { title: t('Verificación de identidad') } },
    { path: 'verificacion/borrar', loadComponent: verificarBorrar, data: { title: t('Verificación de identidad') } },
  ]),
  { path: '**', redirectTo: '/tour' },
];

/** The start chooses one of the two sets. Until then, the router knows no page. */
export const routes: Routes = [];
