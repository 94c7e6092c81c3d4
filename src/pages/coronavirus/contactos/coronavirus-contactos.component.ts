/*
 * Shows a patient's close contacts and sends each addition, edit or deletion to the service. The
 * form for new and edited contacts opens in pedirDatos and a deletion is confirmed in
 * eliminarContacto; both lead to guardarContacto, which sends the change. The value of isCertCNC
 * decides where the rows come from: the case read from the service, or the contacts kept in
 * deEstaVisita. It also decides whether a lost answer can be checked against the case.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChild, type ElementRef } from '@angular/core';
import { RouterLink } from '@angular/router';
import { forkJoin, of } from 'rxjs';
import { TipoAccionContacto, type CasoCoronavirus } from '@core/api/coronavirus/coronavirus.records';
import { CoronavirusService } from '@core/api/coronavirus/coronavirus.service';
import { ventanas } from '@core/dialogs/ventanas';
import { checkIfDone, ifShown } from '@core/session/check-if-done';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { carga } from '@shared/peticiones/carga';
import { CargandoComponent } from '@shared/peticiones/cargando.component';
import { envio } from '@shared/peticiones/envio';
import { TarjetaRecomendacionesComponent } from '../tarjeta-recomendaciones.component';
import { filasDe, type Contacto } from './contactos-estrechos';
import { ModalNuevoContactoComponent } from './modal-nuevo-contacto.component';

const { nuevo, modificacion, eliminacion } = TipoAccionContacto;

/**
 * The action is the key, so one value picks the texts for the whole operation. When sending, exito
 * is split off because it is shown only after success; the other three go along with the request.
 */
const TEXTOS = {
  [nuevo]: {
    titulo: t('Nuevo contacto estrecho'),
    progreso: t('Añadiendo nuevo contacto'),
    exito: t('El contacto se añadió correctamente'),
    fallo: t('No se pudo añadir el contacto. Inténtalo más tarde.'),
  },
  [modificacion]: {
    titulo: t('Editar contacto estrecho'),
    progreso: t('Editando contacto'),
    exito: t('El contacto se editó correctamente'),
    fallo: t('No se pudo editar el contacto. Inténtalo más tarde.'),
  },
  [eliminacion]: {
    titulo: t('Eliminar contacto'),
    progreso: t('Eliminando contacto estrecho...'),
    exito: t('Contacto eliminado correctamente.'),
    fallo: t('No se pudo eliminar el contacto. Inténtalo más tarde.'),
  },
};

/**
 * The people with whom an infected patient was in contact. The patient can change them until the health service has reviewed
 * them. A patient who signed in with code and birth date sees no details of a case: they can add contacts, and see only those
 * of this visit.
 */
@Component({
  selector: 'app-coronavirus-contactos',
  templateUrl: './coronavirus-contactos.component.html',
  imports: [CargandoComponent, RouterLink, TarjetaRecomendacionesComponent, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CoronavirusContactosComponent {
  private readonly coronavirusService = inject(CoronavirusService);
  private readonly i18nService = inject(I18nService);
  private readonly ventanas = ventanas();
  private readonly envio = envio();
  private readonly checkIfDone = checkIfDone();
  private readonly titulo = viewChild.required<ElementRef<HTMLElement>>('titulo');

  protected readonly isCertCNC = inject(GlobalService).isCertCNC();

  /**
   * forkJoin gives a value only when both requests have completed, and fails if either fails. The
   * empty case keeps the result in the same shape without asking for a case that this patient may
   * not read.
   */
  protected readonly seguimiento = carga(() =>
    forkJoin({
      caso: this.isCertCNC ? this.coronavirusService.getCasoCoronavirus() : of<CasoCoronavirus>({}),
      ambitos: this.coronavirusService.getAmbitosContacto(),
    }),
  );
  /**
   * A case without idCaso, such as the empty one used above, becomes undefined, so the readers
   * below need only one test for "no case".
   */
  private readonly caso = computed(() => {
    const caso = this.seguimiento.datos()?.caso;
    return caso?.idCaso ? caso : undefined;
  });
  private readonly ambitosCoronavirus = computed(() => this.seguimiento.datos()?.ambitos ?? []);
  /**
   * Kept in this component instance and not stored elsewhere. It grows only after the service has
   * accepted a contact.
   */
  private readonly deEstaVisita = signal<readonly Contacto[]>([]);

  /**
   * Without full access there is no case to judge by, so the answer is true. With full access it
   * stays false until a case with a truthy vigencia has been loaded.
   */
  protected readonly vigencia = computed(() => !this.isCertCNC || !!this.caso()?.vigencia);
  /**
   * A case that has a contact list is used even when the list is empty; deEstaVisita fills in only
   * when the case or its list is missing.
   */
  protected readonly contactosEstrechosVM = computed(() =>
    filasDe(this.caso()?.contactos ?? this.deEstaVisita(), this.ambitosCoronavirus(), this.i18nService),
  );

  protected nuevoContacto(): void {
    this.pedirDatos({}, nuevo);
  }

  protected editarContacto(contacto: Contacto): void {
    this.pedirDatos(contacto, modificacion);
  }

  protected async eliminarContacto(contacto: Contacto): Promise<void> {
    const pregunta = t('¿Estás seguro de querer eliminar este contacto estrecho?');
    const respuesta = await this.ventanas.preguntar(pregunta, { titulo: t('Aviso'), showCloseButton: true });
    if (respuesta === 'si') await this.guardarContacto(contacto, eliminacion);
  }

  /** The window stays open until the contact is saved, so the patient can send it again after a failure. */
  private pedirDatos(contacto: Contacto, tipoAccion: TipoAccionContacto): void {
    // The form returns only changed fields, so they are laid over the original record: {
    // idContacto: '7', nombre: 'Ana' } with { nombre: 'Eva' } becomes { idContacto: '7', nombre:
    // 'Eva' }. Without this merge an edit would lose its idContacto. An empty object means that
    // nothing changed, and then nothing is sent.
    const guardar = (cambios: Contacto) => {
      if (Object.keys(cambios).length) return void this.guardarContacto({ ...contacto, ...cambios }, tipoAccion);
      this.close();
      void this.ventanas.avisar(t('Debes modificar algún dato'));
    };
    void this.ventanas.abrir(ModalNuevoContactoComponent, {
      title: TEXTOS[tipoAccion].titulo,
      inputs: { contacto, ambitosCoronavirus: this.ambitosCoronavirus(), guardar },
      showCloseButton: 'fixed',
      long: true,
    });
  }

  private close(): void {
    this.ventanas.cerrar(ModalNuevoContactoComponent);
  }

  private async guardarContacto(contacto: Contacto, tipoAccion: TipoAccionContacto): Promise<void> {
    const { exito, ...textos } = TEXTOS[tipoAccion];
    // Taken before sending, because consta compares the list as it was with the list read
    // afterwards.
    const antes = this.caso()?.contactos ?? [];
    // Reads the case again and lets consta decide whether the change is there. The null stands in
    // for the lost answer, whose content is not used below.
    const comprobar = () =>
      this.coronavirusService.getCasoCoronavirus().pipe(
        ifShown(
          ({ contactos }) => consta(tipoAccion, contacto, contactos ?? [], antes),
          (): unknown => null,
        ),
      );
    const peticion = this.coronavirusService.setContacto(this.caso()?.idCaso, contacto, tipoAccion);
    // Only a patient with full access can read their case, so only their contacts can be looked up.
    const hecho = await this.envio.enviar(this.isCertCNC ? peticion.pipe(this.checkIfDone(comprobar)) : peticion, textos);
    if (!hecho) return;
    this.close();
    // The case cannot be read again here, so the contact is kept as it was typed. A newly added
    // one has no editable field, and filasDe therefore marks its row as not editable.
    if (!this.isCertCNC) this.deEstaVisita.update((anteriores) => [...anteriores, contacto]);
    // The list was read again, and the button with the focus has disappeared with the old list.
    if ((await this.envio.avisar(exito, { tipo: 'info' })) && this.isCertCNC) this.titulo().nativeElement.focus({ preventScroll: true });
  }
}

/** True when the service has the change, although its answer got lost. */
function consta(tipoAccion: TipoAccionContacto, contacto: Contacto, ahora: readonly Contacto[], antes: readonly Contacto[]): boolean {
  // Compares only the fields present in the contact that was sent, so anything extra in the
  // service's record, such as a new idContacto, does not matter.
  const igual = (otro: Contacto) => Object.entries(contacto).every(([campo, valor]) => otro[campo as keyof Contacto] === valor);
  // The matches are counted because an equal contact may have existed before. With one equal
  // contact before, finding two proves the addition (2 > 1), while finding one does not (1 > 1).
  if (tipoAccion === nuevo) return ahora.filter(igual).length > antes.filter(igual).length;
  const suyo = ahora.find(({ idContacto }) => idContacto === contacto.idContacto);
  // A deletion is proved by the absence of the idContacto. An edit needs the record to be there
  // and to equal what was sent in each field.
  return tipoAccion === eliminacion ? !suyo : !!suyo && igual(suyo);
}
