import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { Cita } from '@core/api/citas/cita';
import { AppConstants, TipoCita } from '@core/config/app-constants';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { environment } from '@env/environment';
import { AyudaEmergenteComponent } from '@shared/pantalla/ayuda-emergente.component';
import { ExternalLinkDirective } from '@shared/enlaces/external-link.directive';

/** "No se puede anular", and the number to call instead. */
@Component({
  selector: 'no-anulable',
  template: `
    <ayuda-emergente [etiqueta]="'No se puede anular' | translate">
      @if (esVantea()) {
        <span translate>Lo lamentamos, pero la cita seleccionada no puede ser cancelada por este medio.</span>
        @if (tfnoCita(); as telefono) {
          {{ 'Por favor, llama al teléfono ' | translate }} {{ telefono }}{{ enEuskera() ? ' ' + ('sufijoTfno' | translate) : '.' }}
        } @else if (conCentro()) {
          {{ 'Por favor, ponte en contacto con tu centro de salud.' | translate }}
        }
      } @else {
        <span translate>Actualmente no pueden anularse citas por este medio. Por favor, contacta con la unidad donde quieres anular la cita:</span
        >&ngsp;
        <a extLink [href]="guia()" translate>Guía de teléfonos</a>
      }
    </ayuda-emergente>
  `,
  imports: [AyudaEmergenteComponent, ExternalLinkDirective, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoAnulableComponent {
  readonly cita = input.required<Cita>();

  private readonly i18nService = inject(I18nService);
  protected readonly esVantea = computed(() => this.cita().tipo === TipoCita.vantea);
  protected readonly enEuskera = computed(() => this.i18nService.getCurrentLanguage() === 'eu');
  protected readonly guia = computed(() => environment.paginas.guiaTelefonos[this.i18nService.getCurrentLanguage()]);

  private readonly esVacuna = computed(() => this.cita().idServicio === AppConstants.citas.idServicioVacunaCovid);
  /** Vaccinations have their own telephone number. */
  protected readonly tfnoCita = computed(() => (this.esVacuna() ? this.cita().telefonoTooltip : ''));
  protected readonly conCentro = computed(() => !this.esVacuna() && !this.cita().telefono);
}
