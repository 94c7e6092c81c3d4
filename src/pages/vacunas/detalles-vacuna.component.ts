import { booleanAttribute, ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import type { Vacuna, Vacunas } from '@core/api/salud/vacunas.records';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective } from '@core/texts/translate';
import { esNoValida, getCodigo, getContenidoVacunaByCodigo, getDosis, motivoNoValida } from './registro';

/** The details that open below a vaccine, received or planned. */
@Component({
  selector: 'detalles-vacuna',
  template: `
    @if (motivo(); as motivo) {
      <p class="aviso aviso--atencion icon-attention">{{ motivo }}</p>
    }
    <dl class="datos">
      <div>
        <dt translate>Código:</dt>
        <dd>{{ codigo() }}</dd>
      </div>
      <div>
        <dt translate>Composición:</dt>
        <dd>{{ contenido() }}</dd>
      </div>
      <div>
        <dt translate>Dosis recibidas hasta hoy:</dt>
        <dd>{{ dosis() }}</dd>
      </div>
    </dl>
  `,
  styles: ':host { display: block; padding-top: 1rem; }',
  imports: [TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetallesVacunaComponent {
  readonly vacuna = input.required<Vacuna>();
  readonly registro = input.required<Vacunas>();
  /** True for a received vaccine. Such a dose may not count. */
  readonly administrada = input(false, { transform: booleanAttribute });
  private readonly idioma = inject(I18nService).getCurrentLanguage;

  protected readonly codigo = computed(() => getCodigo(this.vacuna().codigo, this.registro().listaDosis));
  protected readonly contenido = computed(() => getContenidoVacunaByCodigo(this.vacuna().codigo, this.registro().contenidoVacunas));
  protected readonly dosis = computed(() => getDosis(this.vacuna().codigo, this.registro().listaDosis));
  protected readonly motivo = computed(() => (this.administrada() && esNoValida(this.vacuna()) ? motivoNoValida(this.vacuna(), this.idioma()) : ''));
}
