/*
 * Shows the details of one appointment inside the dialog that offers to join it. The lines are
 * computed from the appointment, and all go through one helper that drops missing parts,
 * translates the others and joins them.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { Cita } from '@core/api/citas/cita';
import { TipoCita } from '@core/config/app-constants';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { DateTimeZonePipe } from '@shared/fechas/fechas.pipes';
import { FormatoNombrePipe } from '@shared/textos/textos.pipes';

/**
 * These are still the Spanish source texts; juntar translates them when a line is computed.
 */
const AMBITO = { [TipoCita.vantea]: t('Atención primaria'), [TipoCita.hci]: t('Atención especializada') };

/** A video consultation of today that the patient can join now. */
@Component({
  selector: 'inicio-aviso-citacion',
  template: `
    <p>
      <strong>
        <span translate>Cita de tipo Videoconsulta - Hoy a las</span>
        {{ cita().fecha | dateTimeZone: 'HH:mm' }}h
      </strong>
    </p>
    <p class="atencion atencion--{{ cita().tipo }}">{{ ambito() }}</p>
    @if (cita().nombreMedico) {
      <p>{{ profesional() }}</p>
    }
    <p>{{ lugar() }}</p>
    <p translate>¿Quieres iniciar la videoconsulta ahora?</p>
  `,
  styleUrl: './aviso-citacion.component.scss',
  imports: [TranslateDirective, DateTimeZonePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AvisoCitacionComponent {
  readonly cita = input.required<Cita>();
  private readonly i18nService = inject(I18nService);
  private readonly formatoNombre = inject(FormatoNombrePipe);

  protected readonly ambito = computed(() => this.juntar(': ', AMBITO[this.cita().tipo], this.cita().medPres));
  protected readonly profesional = computed(() => this.juntar(': ', this.cita().categoria, this.cita().nombreMedico));
  /**
   * Both names are formatted before juntar sees them. The arrow passes the name alone, because map
   * would also hand its index to transform.
   */
  protected readonly lugar = computed(() =>
    this.juntar(' - ', ...[this.cita().centro, this.cita().descEsp].map((nombre) => this.formatoNombre.transform(nombre))),
  );

  /**
   * Empty parts go before joining, so no separator is left hanging: 'Atención primaria' with an
   * empty medPres gives just that text, without ': '.
   */
  private juntar = (entre: string, ...textos: string[]) =>
    textos
      .filter(Boolean)
      .map((texto) => this.i18nService.traducir(texto))
      .join(entre);
}
