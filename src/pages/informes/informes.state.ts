/*
 * Joins the requests for reports to the lists that the tabs draw. A list is built from a carga,
 * which wraps the request, and from filters whose valores give the names a row is found under.
 * Tabs draw the visible rows and send the chosen report to showPdf. Field order matters: the
 * services come first, then cargaPruebas before pruebas, whose page in turn drives abiertas.
 */
import { inject, Injectable, linkedSignal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import type { InformeAP } from '@core/api/salud/informes.records';
import { InformesService } from '@core/api/salud/informes.service';
import { ventanas } from '@core/dialogs/ventanas';
import { kept } from '@core/routing/return-to-page';
import { PermisosService } from '@core/session/permisos.service';
import { I18nService } from '@core/texts/i18n.service';
import { translationMarker as t } from '@core/texts/translation-marker';
import { carga, type Carga } from '@shared/peticiones/carga';
import { FALLO_INFORME, PdfDialogService } from '@shared/documentos/pdf-dialog.service';
import { listado } from '@shared/listas/listado';
import { nombreComun, type FilaPrueba } from './pruebas/fila-prueba';
import { LecturaPruebas } from './pruebas/lectura-pruebas';

const POR_PAGINA = 8;

/** The origin of a report of primary care, by its `tipoInforme`. */
const TIPOS_AP = [t('No definido'), t('Profesional'), t('Informe digitalizado'), t('Paciente'), t('Especialista'), t('Continuidad Cuidados')];

/**
 * The state of the reports page, for one visit. The page provides it, and its tabs `inject(InformesState)`.
 *
 *     especializada, pruebas, primaria   the lists, each with its filters and its page; null when the patient may not see it
 *     abiertas                           requests whose reports are open, until the patient changes the page
 *     showPdf(id, address, title)        opens a report
 */
@Injectable()
export class InformesState {
  private readonly informesService = inject(InformesService);
  private readonly ventanas = ventanas();
  private readonly pdfDialogService = inject(PdfDialogService);
  private readonly lecturaPruebas = inject(LecturaPruebas);

  readonly pestana = kept('tab-informes');

  /**
   * The service name gets its common spelling while the response is mapped, so the filter and the
   * row agree on it. A report left without a service is filed under 'Primaria' in the filter,
   * though its row names none.
   */
  readonly especializada = listado(
    carga(() =>
      this.informesService
        .getInformesPaciente()
        .pipe(map((informes) => informes.map((informe) => ({ ...informe, servicio: nombreComun(informe.servicio) })))),
    ),
    {
      textos: {
        titulo: t('Informes disponibles'),
        vacio: t('No dispones de ningún informe'),
        fallo: t('No se pudo recuperar el listado de informes'),
      },
      porPagina: POR_PAGINA,
      filtros: [
        { etiqueta: t('Servicio'), todos: t('Todos los servicios'), valores: ({ servicio }) => [servicio || t('Primaria')] },
        { etiqueta: t('Centro'), todos: t('Todos los centros'), valores: ({ centro }) => [centro?.toUpperCase()] },
      ],
    },
  );

  /**
   * Tells leer whether data is already there, in which case a partial reading fails instead of
   * replacing it. An empty array counts as data too. The explicit type is needed because the
   * initialiser refers to its own field.
   */
  private readonly cargaPruebas: Carga<FilaPrueba[]> = carga(() => this.lecturaPruebas.leer(!!this.cargaPruebas.datos()));
  readonly pruebas = listado(this.cargaPruebas, {
    textos: {
      titulo: t('Analíticas y pruebas disponibles'),
      vacio: t('No dispones de ninguna analítica o prueba'),
      fallo: t('No se pudo recuperar el listado de analíticas y pruebas complementarias'),
    },
    porPagina: POR_PAGINA,
    filtros: [
      { etiqueta: t('Especialidad'), todos: t('Todas las especialidades'), valores: ({ especialidad }) => [nombreComun(especialidad)] },
      { etiqueta: t('Prueba'), todos: t('Todas las pruebas'), valores: ({ pruebas }) => pruebas.map(nombreComun) },
    ],
  });

  /**
   * Writable, but falls back to an empty list whenever the page number changes, for example from 1
   * to 2.
   */
  readonly abiertas = linkedSignal({ source: this.pruebas.pagina, computation: (): readonly FilaPrueba[] => [] });

  /**
   * The permission is read once, when the state is created, so users of this field must handle
   * null. tipoInformeDesc is assigned further down and therefore has to be called through an
   * arrow.
   */
  readonly primaria = inject(PermisosService).tiene('informesAP_view')
    ? listado(
        carga(() => this.informesService.getInformesAP()),
        {
          textos: {
            titulo: t('Informes disponibles'),
            vacio: t('No dispones de ningún informe de Atención Primaria'),
            fallo: t('No se pudo recuperar el listado de informes de Atención Primaria'),
          },
          porPagina: POR_PAGINA,
          filtros: [
            { etiqueta: t('Tipo Informe'), todos: t('Todos los tipos'), valores: (informe) => [this.tipoInformeDesc(informe)], opciones: TIPOS_AP },
          ],
        },
      )
    : null;

  /**
   * takeUntilDestroyed() without an argument needs the injection context of the constructor, and
   * ends the subscription with the page.
   */
  constructor() {
    inject(I18nService)
      .onLangChange.pipe(takeUntilDestroyed())
      .subscribe(() => [this.especializada, this.pruebas, this.primaria].forEach((lista) => lista?.verTodo()));
  }

  /**
   * The number is an index into TIPOS_AP, so the order there matters: 1 gives 'Profesional', and 6
   * gives undefined.
   */
  tipoInformeDesc = ({ tipoInforme }: InformeAP): string | undefined => TIPOS_AP[tipoInforme];

  /**
   * Choosing 'tab-informes' closes the open requests. Other tabs leave them as they are.
   */
  tabChange(pestana: string | undefined): void {
    if (pestana === 'tab-informes') this.abiertas.set([]);
    this.pestana.set(pestana!);
  }

  /**
   * A null, empty or blank id, such as '  ', leads to the warning, and the address is then
   * ignored.
   */
  showPdf(idInforme: string | null, direccion: string, titulo: string | null | undefined): void {
    if (idInforme?.trim()) this.pdfDialogService.openInforme(direccion, titulo);
    else void this.ventanas.avisar(FALLO_INFORME);
  }

  /**
   * Skips showPdf because this document has no id to check.
   */
  showPdfHCR = () => this.pdfDialogService.openInforme(this.informesService.getUrlHCR(), t('Historia Clínica Resumida'));
}
