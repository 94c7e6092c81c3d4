import { ChangeDetectionStrategy, Component, DestroyRef, inject, Injector } from '@angular/core';
import { Router } from '@angular/router';
import { defaultIfEmpty, firstValueFrom, map, type Observable } from 'rxjs';
import { ConfiguracionService } from '../../../core/api/configuracion.service';
import { PacienteService } from '../../../core/api/paciente.service';
import { CredencialAcceso } from '../../../core/config/app-constants';
import { EnvService } from '../../../core/config/env.service';
import { ModalDialogService } from '../../../core/dialogs/modal-dialog.service';
import { AuthenticationService } from '../../../core/session/authentication.service';
import type { GlobalData } from '../../../core/session/global-data';
import { GlobalService } from '../../../core/session/global.service';
import { I18nService } from '../../../core/texts/i18n.service';
import { translationMarker as t } from '../../../core/texts/translation-marker';
import { BreakpointService } from '../../../shared/pantalla/breakpoint.service';
import { ResumenService } from '../home/resumen.service';
import type { DatosContacto } from './datos-personales.component';
import { ProximosDiasService } from './proximos-dias.service';
import { VentanasService } from './ventanas.service';

/** Something to settle after signing in. */
interface Paso {
  toca: (datos: GlobalData) => boolean;
  /** Ends with the reason gone; where it stays, the chain waits for the next visit. */
  atender: () => Promise<unknown>;
}

/**
 * The checks after signing in. Each arrival at the home page goes through them: the first that is due has its turn, then
 * the first of those that are left, and at the end comes the summary. What is done stands in the patient's record, not here.
 * It is a component without a face, so that it can be fetched after the first picture and goes with the page.
 */
@Component({
  selector: 'inicio-comprobaciones',
  template: '',
  providers: [ProximosDiasService, VentanasService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ComprobacionesComponent {
  private readonly globalService = inject(GlobalService);
  private readonly pacienteService = inject(PacienteService);
  private readonly configuracionService = inject(ConfiguracionService);
  private readonly authenticationService = inject(AuthenticationService);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly i18nService = inject(I18nService);
  private readonly envService = inject(EnvService);
  private readonly breakpointService = inject(BreakpointService);
  private readonly ventanas = inject(VentanasService);
  private readonly proximosDias = inject(ProximosDiasService);
  private readonly resumen = inject(ResumenService);
  private readonly router = inject(Router);
  private readonly injector = inject(Injector);
  private abandonada = false;

  private readonly pasos: readonly Paso[] = [
    { toca: ({ condiciones }) => condiciones === 1, atender: () => this.aceptarCondiciones() },
    {
      toca: ({ fechaEliminacion, credencialAcceso }) => !!fechaEliminacion && credencialAcceso === CredencialAcceso.certificadoOEquivalente,
      atender: () => this.reactivarUsuario(),
    },
    { toca: ({ revisaDatos }) => revisaDatos === 1, atender: () => this.guardarDatosPersonales() },
    { toca: ({ actualizaciones, tour }) => actualizaciones.length > 0 && tour === 0, atender: () => this.mostrarActualizaciones() },
    { toca: ({ cambioPass }) => cambioPass === 1, atender: () => this.cambioPass() },
    { toca: ({ encuesta }) => encuesta === 1, atender: () => this.router.navigateByUrl('/encuesta') },
    { toca: ({ tour }) => tour === 1 && !this.breakpointService.isXS(), atender: () => this.irATour() },
    { toca: ({ redirectNotif }) => !!redirectNotif, atender: () => this.abrirNotificacion() },
    { toca: ({ menor16 }) => !!menor16, atender: () => this.avisarMenor16() },
    { toca: ({ avisoRepresentante }) => !!avisoRepresentante, atender: () => this.muestraInfoRepresentante() },
    { toca: ({ checkPushNotifications }) => this.envService.isPhoneApp() && checkPushNotifications, atender: () => this.gestionaNotificaciones() },
    { toca: ({ checkVideollamadas }) => checkVideollamadas, atender: () => this.compruebaVideoconsulta() },
  ];

  constructor() {
    inject(DestroyRef).onDestroy(() => (this.abandonada = true));
    void this.redirectNext();
  }

  private async redirectNext(): Promise<void> {
    for (let paso = this.siguiente(); paso; paso = this.siguiente()) {
      await paso.atender();
      if (this.abandonada) return;
      if (paso.toca(this.globalService.globalData())) return this.resumen.estado.set('fallida');
    }
    this.proximosDias.checkPendienteHoy().subscribe();
  }

  private siguiente = () => this.pasos.find(({ toca }) => toca(this.globalService.globalData()));

  /** Everybody reads the conditions in both languages. */
  private async aceptarCondiciones(): Promise<void> {
    const acepta = await this.ventanas.preguntar(
      import('./condiciones.component').then((m) => m.CondicionesComponent),
      { title: await this.i18nService.enAmbas(t('Condiciones de uso')), si: await this.i18nService.enAmbas(t('Acepto')), no: await this.i18nService.enAmbas(t('Salir')), larga: true },
    );
    await this.aceptarOSalir(acepta, this.pacienteService.aceptarCondiciones(), { condiciones: 2 });
  }

  private async reactivarUsuario(): Promise<void> {
    const acepta = await this.ventanas.preguntar(
      import('./avisos').then((m) => m.ReactivarComponent),
      { title: t('Reactivar usuario'), si: t('Reactivar'), no: t('Salir'), inputs: { fecha: this.globalService.globalData().fechaEliminacion } },
    );
    await this.aceptarOSalir(acepta, this.pacienteService.reactivarUsuario(), { fechaEliminacion: null });
  }

  /** Whoever does not agree cannot stay. */
  private async aceptarOSalir(acepta: boolean | null, peticion: Observable<unknown>, hecho: Partial<GlobalData>): Promise<void> {
    if (acepta === false) this.authenticationService.logout();
    if (acepta) await this.enviar(peticion, hecho, t('No se pudo informar de la acción. Inténtalo más tarde.'));
  }

  private async guardarDatosPersonales(): Promise<void> {
    const { telefono, email, kelnu } = this.globalService.globalData();
    let datos: DatosContacto | undefined;
    await this.ventanas.preguntar(
      import('./datos-personales.component').then((m) => m.DatosPersonalesComponent),
      {
        title: t('Queremos saber más de ti'),
        inputs: { telefono: telefono ?? '', email: email ?? '', enviar: (escritos: DatosContacto) => (datos = escritos) },
      },
    );
    if (!datos) return;
    const progreso = this.modalDialogService.openProgressBarDialog(t('Enviando...'), t('Datos personales'));
    const guardados = await this.enviar(
      this.configuracionService.saveDatosPersonalesConfiguracion(kelnu ?? null, null, datos.email, datos.telefono, true),
      { ...datos, revisaDatos: 2 },
      t('No se pudo enviar la información. Inténtalo más tarde.'),
    );
    progreso.close();
    if (guardados) await this.modalDialogService.openDialog(t('Datos guardados correctamente'), '', 'info').closed;
  }

  /** Notes are read once; the server hears of the last one, and nobody waits for that. */
  private async mostrarActualizaciones(): Promise<void> {
    const notas = this.globalService.globalData().actualizaciones.filter(({ textoEs }) => textoEs != null);
    this.globalService.cambiar({ actualizaciones: [] });
    if (!notas.length) return;
    const leidas = await this.ventanas.preguntar(
      import('./actualizaciones.component').then((m) => m.ActualizacionesComponent),
      { title: await this.i18nService.enAmbas(t('Aviso de nuevas funcionalidades')), si: await this.i18nService.enAmbas(t('Acepto')), larga: true, inputs: { notas } },
    );
    const tipo = this.envService.isPhoneApp() ? 'app' : 'web';
    if (leidas) this.pacienteService.aceptarActualizaciones(notas.at(-1)!.idVersion ?? '', tipo).subscribe({ error: () => undefined });
  }

  private cambioPass = () => this.router.navigate(['/usuario/password'], { queryParams: { hideDialog: true } });

  private async irATour(): Promise<void> {
    await this.router.navigateByUrl('/tour');
    this.globalService.cambiar({ tour: 0 });
  }

  /** The notice that was pressed to come here. A kind without a page, or one that is closed to the patient, leads nowhere. */
  private async abrirNotificacion(): Promise<void> {
    const { rutaDeNotificacion } = await import('../../../core/device/rutas-notificacion');
    const ruta = rutaDeNotificacion(this.globalService.globalData().redirectNotif);
    this.globalService.cambiar({ redirectNotif: 0 });
    if (ruta) await this.router.navigateByUrl(`/${ruta}`);
  }

  /** With -1 the day has passed, and the password with it. */
  private async avisarMenor16(): Promise<void> {
    const dias = this.globalService.globalData().menor16;
    this.globalService.cambiar({ menor16: null });
    const avisos = import('./avisos');
    if (dias !== -1) {
      await this.ventanas.preguntar(
        avisos.then((m) => m.Menor16Component),
        { title: t('Menor 16 años'), si: t('Aceptar'), inputs: { dias } },
      );
    } else {
      const cambia = await this.ventanas.preguntar(
        avisos.then((m) => m.Menor16CambioPassComponent),
        { title: t('Atención'), si: t('Cambiar contraseña'), no: t('Cerrar') },
      );
      if (cambia) await this.cambioPass();
    }
  }

  private async muestraInfoRepresentante(): Promise<void> {
    const aviso = this.i18nService.elegir(this.globalService.globalData().avisoRepresentante);
    this.globalService.cambiar({ avisoRepresentante: null });
    const cerrar = { text: t('Cerrar'), buttonClass: 'btn btn-default' };
    await this.modalDialogService.openDialog(aviso, t('Aviso importante'), '', [cerrar], true).closed;
  }

  private async gestionaNotificaciones(): Promise<void> {
    this.globalService.cambiar({ checkPushNotifications: false });
    const { PushNotificationsService } = await import('../../../core/device/push-notifications.service');
    const push = this.injector.get(PushNotificationsService);
    const permitidas = () =>
      push.checkPermissionNotifications().then(
        () => true,
        () => false,
      );
    if (this.globalService.globalData().notificaciones == null && (await permitidas())) {
      const notificaciones = await this.ventanas.preguntar(
        import('./avisos').then((m) => m.NotificacionesComponent),
        { title: t('Notificaciones'), si: t('Aceptar'), no: t('Cancelar') },
      );
      this.globalService.cambiar({ notificaciones });
    }
    if (this.globalService.globalData().notificaciones) void push.initNotifications();
  }

  /** Goes on beside everything else. */
  private async compruebaVideoconsulta(): Promise<void> {
    this.globalService.cambiar({ checkVideollamadas: false });
  }

  /** Whether the server has taken it. Where a central dialog tells of a refusal, no second one does. */
  private async enviar(peticion: Observable<unknown>, hecho: Partial<GlobalData>, fallo: string): Promise<boolean> {
    try {
      const aceptada = await firstValueFrom(
        peticion.pipe(
          map(() => true),
          defaultIfEmpty(false),
        ),
      );
      if (aceptada) this.globalService.cambiar(hecho);
      return aceptada;
    } catch {
      this.modalDialogService.openDialog(fallo);
      return false;
    }
  }

}
