/*
 * Reports a positive self-test, after asking the server whether one can be sent now. `info` loads
 * the limits and the history, from which the allowed days and the web address are derived.
 * `enviarDatosAutotest` takes that same reply, confirms with the patient and sends. The history in
 * the reply also serves to find out whether a report arrived when its answer is in doubt.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import type { InfoEnvioAutotest } from '@core/api/coronavirus/coronavirus.records';
import { CoronavirusService } from '@core/api/coronavirus/coronavirus.service';
import { ventanas } from '@core/dialogs/ventanas';
import { checkIfDone, ifShown } from '@core/session/check-if-done';
import { InAppBrowserPlugin } from '@core/plugins/in-app-browser.plugin';
import { GlobalService } from '@core/session/global.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { paginaWeb } from '@shared/enlaces/direccion-exterior';
import { campoFecha, DatePickerComponent } from '@shared/fechas/date-picker.component';
import { sumarDias } from '@shared/fechas/dias';
import { DateTimeZonePipe } from '@shared/fechas/fechas.pipes';
import { CampoComponent } from '@shared/formularios/campo.component';
import { formulario } from '@shared/formularios/formulario';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { carga } from '@shared/peticiones/carga';
import { CargandoComponent } from '@shared/peticiones/cargando.component';
import { envio } from '@shared/peticiones/envio';

const TEXTOS = {
  titulo: t('Comunicar positivo'),
  progreso: t('Informando de test positivo...'),
  fallo: t('Ha habido un problema al comunicar el positivo. Inténtalo más tarde.'),
};

/** The patient reports a positive self-test. The health service says whether it accepts another one today, and for which days. */
@Component({
  selector: 'app-positivos-autotest',
  templateUrl: './positivos-autotest.component.html',
  imports: [
    CampoComponent,
    CargandoComponent,
    DatePickerComponent,
    DateTimeZonePipe,
    FormsModule,
    TituloPaginaComponent,
    TranslateDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PositivosAutotestComponent {
  private readonly coronavirusService = inject(CoronavirusService);
  private readonly i18nService = inject(I18nService);
  private readonly ventanas = ventanas();
  private readonly envio = envio();
  private readonly checkIfDone = checkIfDone();

  /**
   * Read once, when the component is created.
   */
  protected readonly paciente = inject(GlobalService).globalData();
  protected readonly formAutotest = formulario({ fecha: campoFecha() });

  protected readonly info = carga(
    () => this.coronavirusService.getInfoEnvioAutotest(),
    () => this.ventanas.avisar(t('Ha habido un problema con el envio de autotest positivos. Inténtalo más tarde.')),
  );
  protected readonly infoEnvio = this.info.datos;

  /** The days that the patient can choose for the test. The last one is the day of the latest reply. */
  protected readonly dias = computed(() => {
    // Reading the reply makes this run again for each new one; `Date.now()` alone would not.
    const limiteDias = this.infoEnvio()?.limiteDias;
    const maxDate = sumarDias(Date.now());
    // The last day counts too: with a limit of 7, the first day is 1 - 7 = -6 days from `maxDate`,
    // which makes 7 days to choose from. A limit of null or 0 sets no first day.
    return { minDate: limiteDias ? sumarDias(maxDate, 1 - limiteDias) : null, maxDate };
  });

  /** Empty when the server has named no web page. */
  protected readonly urlInformacion = computed(() =>
    paginaWeb(this.i18nService.pick({ es: this.infoEnvio()?.urlInformacionEs, eu: this.infoEnvio()?.urlInformacionEu })),
  );

  /**
   * The order matters: the daily limit and the date are checked before the question, so that the
   * patient never confirms a report that would then be refused here. `historico` is the list as it
   * was at the press.
   */
  protected async enviarDatosAutotest({ puedeMandarAutotest, pedirFechaRealizacion, historico }: InfoEnvioAutotest): Promise<void> {
    if (!puedeMandarAutotest) {
      void this.ventanas.avisar(t('Has alcanzado el máximo envío de autotest para el día de hoy. Inténtalo de nuevo mañana.'));
      return;
    }
    // The form is judged only if the server asks for a date.
    if (pedirFechaRealizacion && !this.formAutotest.comprobar()) return;
    const pregunta = t('¿Estás seguro de querer comunicar un resultado positivo de un test de antígenos?');
    // Only 'si' goes on; closing the dialog sends nothing.
    if ((await this.ventanas.preguntar(pregunta, { titulo: t('Aviso'), showCloseButton: true })) !== 'si') return;

    // Without a requested date, the moment of sending stands for the test. The `!` relies on
    // `comprobar()` having refused an empty field.
    const fechaRealizacion = pedirFechaRealizacion ? this.formAutotest.fecha.valor()! : Date.now();
    // An old list may lack an earlier test, and that test would then look like this one.
    const alDia = !this.info.atrasada();
    // Reads the history again and compares lengths. If it had 2 tests at the press and has 3 now,
    // the report counts as received; if it still has 2, it does not. A missing history counts as
    // 0.
    const comprobar = () =>
      this.coronavirusService.getInfoEnvioAutotest().pipe(
        ifShown(
          (info) => alDia && (info?.historico?.length ?? 0) > (historico?.length ?? 0),
          (): unknown => null,
        ),
      );
    const peticion = this.coronavirusService.setEnvioAutotest({ fechaRealizacion }).pipe(this.checkIfDone(comprobar));
    const hecho = await this.envio.enviar(peticion, TEXTOS);
    if (!hecho) return;
    void this.envio.avisar(t('Autotest positivo enviado correctamente'), { tipo: 'info' });
    // The success message is given in either case, but scrolling and clearing the form make sense
    // only while this page is on screen.
    if (!hecho.enPantalla) return;
    scrollTo(0, 0);
    this.resetForm();
  }

  private resetForm(): void {
    this.formAutotest.fecha.valor.set(null);
    // Cleared together with the date, or the emptied field would count as one already submitted.
    this.formAutotest.enviado.set(false);
  }

  protected irFaqsAutotest(): void {
    InAppBrowserPlugin.browse(this.urlInformacion());
  }
}
