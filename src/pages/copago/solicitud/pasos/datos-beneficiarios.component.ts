/*
 * Lets the patient mark the beneficiaries and attach the signed consents. The component stores
 * neither: people and files belong to the `Elegible` objects of the injected state, so it can be
 * destroyed between steps. For one person, `descargar` fetches the consent form, and
 * `abrirSelector` and then `elegir` take the file that comes back.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { CopagoService } from '@core/api/copago/copago.service';
import { nombreCompleto } from '@core/session/global-data';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { DownloadPdfService } from '@shared/documentos/download-pdf.service';
import { documentos, MIB } from '@shared/subidas/limites';
import { maxFileSize, type Elegible } from '../elegible';
import { CopagoSolicitudState } from '../copago-solicitud.state';

/** The people in the request besides the card holder, with the signed consent of every adult. */
@Component({
  selector: 'datos-beneficiarios',
  templateUrl: './datos-beneficiarios.component.html',
  styles: `
    .adjuntar {
      flex: 1 1 100%;
      margin: 0;
    }

    /* A long name stays beside its checkbox. */
    .adjuntar__condiciones {
      display: flex;
      gap: 0.4em;
      align-items: baseline;
    }

    .tamano {
      display: inline-block;
    }

    .btn-link {
      padding-left: 0;
    }
  `,
  imports: [TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DatosBeneficiariosComponent {
  private readonly copagoService = inject(CopagoService);
  private readonly downloadPdfService = inject(DownloadPdfService);
  private readonly i18nService = inject(I18nService);
  protected readonly state = inject(CopagoSolicitudState);

  /**
   * Looks at the whole list, whether a person is marked or not.
   */
  protected readonly hayMayoresDeEdad = computed(() => this.state.beneficiarios().some(({ datos }) => datos.esMayorDeEdad));
  protected readonly nombreCompleto = nombreCompleto;
  protected readonly tipos = documentos.join();
  /** "1.5 MB", with three decimals at most. */
  protected readonly enMB = (bytes: number) => `${Number((bytes / MIB).toFixed(3))} MB`;
  /**
   * Must stand after `enMB`, because fields are initialised in order. `Number` drops the zeros
   * that `toFixed` leaves: 1.500 becomes 1.5.
   */
  protected readonly limite = this.enMB(maxFileSize);

  protected descargar({ datos }: Elegible): void {
    // The language is read at each press, so the form follows a change of language.
    const address = this.copagoService.getUrlConsentimiento(datos.idConsentimiento, this.i18nService.getCurrentLanguage());
    void this.downloadPdfService.downloadPDF(address);
  }

  /** Empties the selector, so that the patient can choose the same file again. */
  protected abrirSelector(persona: Elegible, selector: HTMLInputElement): void {
    selector.value = '';
    persona.limpiar();
  }

  protected elegir(persona: Elegible, { files }: { files: FileList | null }): void {
    // A cancelled choice can give an empty list, and then nothing is attached.
    if (files?.[0]) persona.adjuntar(files[0]);
  }
}
