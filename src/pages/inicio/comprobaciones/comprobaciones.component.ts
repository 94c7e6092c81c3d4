/*
 * Works through what a patient has pending on arriving at the home page, one matter at a time.
 * Each step pairs a test on the patient's record with an action, and redirectNext runs the first
 * step that is due, then looks again. The actions open dialogs or lead to another page, and those
 * that settle a matter here do so by changing the record in GlobalService, which all the tests
 * read. A step that is still due after its turn halts the chain until the next navigation. When
 * none is due, today's video consultation is looked up and offered.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, Injector } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationEnd, NavigationSkipped, Router } from '@angular/router';
import { filter, take, type Observable } from 'rxjs';
import type { Cita } from '@core/api/citas/cita';
import { ConfiguracionService } from '@core/api/configuracion.service';
import { PacienteService } from '@core/api/paciente/paciente.service';
import { OrigenVideoconsulta } from '@core/api/videoconsulta/videoconsulta.records';
import { CredencialAcceso } from '@core/config/app-constants';
import { EnvService } from '@core/config/env.service';
import { html } from '@core/dialogs/dialog.types';
import { ventanas } from '@core/dialogs/ventanas';
import { AuthenticationService } from '@core/session/authentication.service';
import type { GlobalData } from '@core/session/global-data';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { aceptada } from '@shared/peticiones/carga';
import { envio } from '@shared/peticiones/envio';
import { BreakpointService } from '@shared/pantalla/breakpoint.service';
import { ResumenService } from '../home/resumen.service';
import { PruebaVideoService } from './prueba-video.service';
import { ProximosDiasService, videoconsultaDeHoy } from './proximos-dias.service';
import { visita } from './visita';

/** Something to settle after signing in. */
interface Paso {
  /**
   * Asked to choose the step and again after its turn, so it must only read the record and change
   * nothing.
   */
  toca: (datos: GlobalData) => boolean;
  /** Ends with the reason gone. Where it stays, as after a question without an answer, the chain waits for the next arrival. */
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
  providers: [ProximosDiasService, PruebaVideoService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ComprobacionesComponent {
  private readonly globalService = inject(GlobalService);
  private readonly pacienteService = inject(PacienteService);
  private readonly configuracionService = inject(ConfiguracionService);
  private readonly authenticationService = inject(AuthenticationService);
  private readonly ventanas = ventanas();
  private readonly i18nService = inject(I18nService);
  private readonly envService = inject(EnvService);
  private readonly breakpointService = inject(BreakpointService);
  private readonly envio = envio();
  private readonly proximosDias = inject(ProximosDiasService);
  private readonly pruebaVideo = inject(PruebaVideoService);
  private readonly resumen = inject(ResumenService);
  private readonly router = inject(Router);
  /**
   * Kept for the services and the DestroyRef that are fetched after a wait, when inject() no
   * longer works.
   */
  private readonly injector = inject(Injector);
  private readonly sigueAqui = visita();

  /**
   * The order is the priority, since the first match wins. With condiciones and cambioPass both at
   * 1, the conditions come first and the password only once they are accepted.
   */
  private readonly pasos: readonly Paso[] = [
    { toca: ({ condiciones }) => condiciones === 1, atender: () => this.aceptarCondiciones() },
    {
      // With any other credential the step is not due, and the chain passes on even though a date
      // is set.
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
    { toca: ({ checkVideollamadas }) => checkVideollamadas, atender: async () => this.comprobarVideo() },
  ];

  constructor() {
    // Started without waiting, so it runs beside the chain. ActivatedRoute can be injected here
    // because the constructor is an injection context.
    if (inject(ActivatedRoute).snapshot.queryParamMap.get('testVideoconsultaCitacion')) void this.pruebaVideo.desdeCitas();
    void this.redirectNext();
  }

  private async redirectNext(): Promise<void> {
    // The record is read afresh on each turn. With condiciones and tour both at 1 on a wide
    // screen, accepting sets condiciones to 2, and the next turn finds the tour.
    for (let paso = this.siguiente(); paso; paso = this.siguiente()) {
      await paso.atender();
      // A step may have led to another page. This stands before the next test, so that a page
      // already left does not mark the summary as failed or start listening.
      if (!this.sigueAqui()) return;
      // Without this, a dialog closed without an answer would be found due again and reopen at
      // once, without end.
      if (paso.toca(this.globalService.globalData())) return this.esperarOtraLlegada();
    }
    this.proximosDias.checkPendienteHoy().subscribe((citas) => void this.checkAvisoVideoconsulta(videoconsultaDeHoy(citas)));
  }

  /** What is unsettled may close the other pages: whoever tries one is led back to this one, which stays, and is asked again. */
  private esperarOtraLlegada(): void {
    // The summary comes only at the end of the chain, which is not reached now, so its state must
    // not stay as if it were on its way.
    this.resumen.estado.set('fallida');
    // By default the router skips a link to the current address and sends no NavigationEnd, hence
    // the second event. One event is enough, because redirectNext subscribes again if the matter
    // stays open; more would run several chains at once.
    this.router.events
      .pipe(
        filter((event) => event instanceof NavigationEnd || event instanceof NavigationSkipped),
        take(1),
        takeUntilDestroyed(this.injector.get(DestroyRef)),
      )
      .subscribe(() => this.sigueAqui() && this.redirectNext());
  }

  private siguiente = () => this.pasos.find(({ toca }) => toca(this.globalService.globalData()));

  /** Everybody reads the conditions in both languages. */
  private async aceptarCondiciones(): Promise<void> {
    const respuesta = await this.ventanas.preguntar(
      import('./condiciones.component').then((m) => m.CondicionesComponent),
      {
        title: await this.i18nService.enAmbas(t('Condiciones de uso')),
        respuestas: { salir: await this.i18nService.enAmbas(t('Salir')), acepta: await this.i18nService.enAmbas(t('Acepto')) },
        largo: true,
      },
    );
    // The service method is called whatever the answer, but its Observable is used only after
    // 'acepta'. The value 2 makes the test for 1 fail, which settles the step.
    await this.aceptarOSalir(respuesta, this.pacienteService.aceptarCondiciones(), { condiciones: 2 });
  }

  private async reactivarUsuario(): Promise<void> {
    const respuesta = await this.ventanas.preguntar(
      import('./avisos').then((m) => m.ReactivarComponent),
      {
        title: t('Reactivar usuario'),
        respuestas: { salir: t('Salir'), acepta: t('Reactivar') },
        inputs: { fecha: this.globalService.globalData().fechaEliminacion! },
      },
    );
    // Without a date the step is no longer due.
    await this.aceptarOSalir(respuesta, this.pacienteService.reactivarUsuario(), { fechaEliminacion: null });
  }

  /** Whoever does not agree cannot stay. Where the server has not heard of it, the patient is asked again next time. */
  private async aceptarOSalir(respuesta: 'salir' | 'acepta' | undefined, peticion: Observable<unknown>, hecho: Partial<GlobalData>): Promise<void> {
    if (respuesta === 'salir') this.authenticationService.logout();
    // A dialog closed without an answer ends here too: the record stays as it was, and
    // redirectNext waits for the next arrival.
    if (respuesta !== 'acepta') return;
    try {
      // The record changes only after the server has accepted. A false result leaves it alone
      // without a message, while a rejected request goes to the catch.
      if (await aceptada(peticion)) this.globalService.cambiar(hecho);
    } catch {
      void this.envio.avisar(t('No se pudo informar de la acción. Inténtalo más tarde.'));
    }
  }

  private async guardarDatosPersonales(): Promise<void> {
    const { telefono, email, kelnu } = this.globalService.globalData();
    const datos = await this.ventanas.abrir(
      import('./datos-personales.component').then((m) => m.DatosPersonalesComponent),
      { title: t('Queremos saber más de ti'), inputs: { telefono: telefono ?? '', email: email ?? '' }, showCloseButton: false },
    );
    // revisaDatos is still 1 here, as it is after a failed save, so the patient is asked again on
    // the next arrival.
    if (!datos) return;
    const guardados = await this.envio.enviar(
      this.configuracionService.saveDatosPersonalesConfiguracion(kelnu ?? null, null, datos.email, datos.telefono, true),
      { titulo: t('Datos personales'), progreso: t('Enviando...'), fallo: t('No se pudo enviar la información. Inténtalo más tarde.') },
    );
    if (!guardados) return;
    // Both changes come before the message, so the record already holds the new data while it is
    // open.
    this.globalService.setDatosPersonales(datos.telefono, datos.email);
    this.globalService.cambiar({ revisaDatos: 2 });
    // They are saved, whether or not this is read.
    void (await this.envio.avisar(t('Datos guardados correctamente'), { tipo: 'info' }));
  }

  /** Notes are read once; the server hears of the last one, and whether it has heard matters to nobody. */
  private async mostrarActualizaciones(): Promise<void> {
    // Only null and undefined texts are dropped; an empty string stays.
    const notas = this.globalService.globalData().actualizaciones.filter(({ textoEs }) => textoEs != null);
    // Cleared before the dialog opens, so closing it does not leave the step due. If no note has a
    // text, the step ends here without a dialog.
    this.globalService.cambiar({ actualizaciones: [] });
    if (!notas.length) return;
    const leidas = await this.ventanas.avisar(
      import('./actualizaciones.component').then((m) => m.ActualizacionesComponent),
      {
        title: await this.i18nService.enAmbas(t('Aviso de nuevas funcionalidades')),
        boton: await this.i18nService.enAmbas(t('Acepto')),
        largo: true,
        inputs: { notas },
      },
    );
    const tipo = this.envService.isPhoneApp() ? 'app' : 'web';
    // The length check above guarantees a last note. Of three notes, only the third is reported.
    // The catch keeps a failed request from breaking the chain.
    if (leidas) await aceptada(this.pacienteService.aceptarActualizaciones(notas.at(-1)!.idVersion ?? '', tipo)).catch(() => false);
  }

  /**
   * The record is not touched here, so the step stays due on later arrivals until cambioPass
   * changes elsewhere.
   */
  private cambioPass = () => this.router.navigate(['/usuario/password'], { queryParams: { hideDialog: true } });

  private async irATour(): Promise<void> {
    await this.router.navigateByUrl('/tour');
    // Set even when the navigation resolves to false. With tour at 0, pending notes become due,
    // because their test requires it.
    this.globalService.cambiar({ tour: 0 });
  }

  /** The notice that was pressed to come here. A kind without a page, or one that is closed to the patient, leads nowhere. */
  private async abrirNotificacion(): Promise<void> {
    const { rutaDeNotificacion } = await import('@core/device/rutas-notificacion');
    // Worked out before the next line clears the value it comes from.
    const ruta = rutaDeNotificacion(this.globalService.globalData().redirectNotif);
    this.globalService.cambiar({ redirectNotif: 0 });
    if (ruta) await this.router.navigateByUrl(`/${ruta}`);
  }

  /** With -1 the day has passed, and the password with it. */
  private async avisarMenor16(): Promise<void> {
    // Read before it is cleared. The step's test lets -1 through but not 0, which is falsy.
    const dias = this.globalService.globalData().menor16!;
    this.globalService.cambiar({ menor16: null });
    const avisos = import('./avisos');
    // With 5, the patient gets a notice that shows 5 days; with -1, a question that can lead to
    // the change of password.
    if (dias !== -1) {
      const aviso = avisos.then((m) => m.Menor16Component);
      return void (await this.ventanas.avisar(aviso, { title: t('Menor 16 años'), inputs: { dias } }));
    }
    const respuesta = await this.ventanas.preguntar(
      avisos.then((m) => m.Menor16CambioPassComponent),
      { title: t('Atención'), respuestas: { no: t('Cerrar'), cambiar: t('Cambiar contraseña') } },
    );
    if (respuesta === 'cambiar') await this.cambioPass();
  }

  private async muestraInfoRepresentante(): Promise<void> {
    const aviso = this.i18nService.elegir(this.globalService.globalData().avisoRepresentante);
    // Cleared before the notice is shown, so the step is settled however the notice is closed.
    this.globalService.cambiar({ avisoRepresentante: null });
    // It comes once: no other message may take its place.
    const opciones = { titulo: t('Aviso importante'), boton: t('Cerrar'), showCloseButton: true, encima: true };
    void (await this.ventanas.avisar(html(aviso), { ...opciones, tipo: 'default' }));
  }

  private async gestionaNotificaciones(): Promise<void> {
    this.globalService.cambiar({ checkPushNotifications: false });
    const { PushNotificationsService } = await import('@core/device/push-notifications.service');
    // The class arrives with the import above, so the service is fetched through the injector and
    // not as a field.
    const push = this.injector.get(PushNotificationsService);
    // Turns a rejected check into false, so that it counts as no permission and does not break the
    // chain.
    const permitidas = () =>
      push.checkPermissionNotifications().then(
        () => true,
        () => false,
      );
    // Null or undefined means that the patient has not decided yet; a stored true or false skips
    // the question. The permission is checked only when a question is needed.
    if (this.globalService.globalData().notificaciones == null && (await permitidas())) {
      const respuesta = await this.ventanas.preguntar(
        import('./avisos').then((m) => m.NotificacionesComponent),
        { title: t('Notificaciones'), respuestas: { no: t('Cancelar'), si: t('Aceptar') } },
      );
      // Closing without an answer leaves the choice undecided. 'no' stores false, so the line
      // below starts nothing.
      if (respuesta) this.globalService.cambiar({ notificaciones: respuesta === 'si' });
    }
    // Covers both an earlier yes and one given just now.
    if (this.globalService.globalData().notificaciones) void push.initNotifications();
  }

  /** Goes on beside everything else. */
  private comprobarVideo(): void {
    // Cleared first, because the check is not awaited and redirectNext tests this flag again
    // straight away.
    this.globalService.cambiar({ checkVideollamadas: false });
    void this.pruebaVideo.compruebaVideoconsulta();
  }

  private async checkAvisoVideoconsulta(cita: Cita | undefined): Promise<void> {
    // Ends quietly when there is no video consultation today or when the patient's record has
    // these notices switched off.
    if (!cita || !this.globalService.globalData().avisoVideollamadas) return;
    const respuesta = await this.ventanas.preguntar(
      import('./aviso-citacion.component').then((m) => m.AvisoCitacionComponent),
      {
        title: t('Aviso citación'),
        respuestas: { luego: t('Más tarde'), iniciar: t('Iniciar ahora') },
        clases: { iniciar: 'btn btn-default icon-phone' },
        inputs: { cita },
      },
    );
    if (respuesta !== 'iniciar') return;
    const { idCitaVideollamada: idCitaOrigen, idProductoVideollamada: idProductoOrigen, fecha: fechaInicio } = cita;
    // An object after the path becomes matrix parameters, so these values travel in the address
    // itself, after a semicolon, and not as a query.
    void this.router.navigate(['/videoconsulta', { origen: OrigenVideoconsulta.sala, idCitaOrigen, idProductoOrigen, fechaInicio }]);
  }
}
