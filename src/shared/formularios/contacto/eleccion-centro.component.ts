import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { MasterService, type OpcionCentro } from '@core/api/formularios/master.service';
import { TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { campo, exige, type Falta } from '../campo';
import { CampoControlDirective } from '../campo-control.directive';
import type { Lugar } from '../campo-sugerencias.component';
import { CampoComponent } from '../campo.component';

/** Main centres that ask for a second one. */
const [HOSPITAL, CENTROS_SALUD] = ['01', '08'];

const elegido = exige<string>(t('Debes seleccionar un centro'));
const ofrecidos = (centros: readonly OpcionCentro[]) => centros.filter(({ active }) => active).sort((a, b) => a.order - b.order);

/** @param reglaAP the form's rule for the health centre */
export function camposCentro(reglaAP: (centro: Lugar) => Falta) {
  const centro = campo('', elegido);
  return {
    centroSelected: centro,
    KHVSelected: campo('', (valor) => (centro.valor() === HOSPITAL ? elegido(valor) : null)),
    centroAP: campo<Lugar>('', (valor) => (centro.valor() === CENTROS_SALUD ? reglaAP(valor) : null)),
  };
}

type CamposCentro = ReturnType<typeof camposCentro>;

/** The values that are sent. A second centre counts only if the main centre asks for it. */
export function datosCentro({ centroSelected, KHVSelected, centroAP }: CamposCentro) {
  const salud = centroAP.valor();
  const secundarios = { [HOSPITAL]: KHVSelected.valor(), [CENTROS_SALUD]: typeof salud === 'string' ? '' : salud.id };
  return { centro: centroSelected.valor(), centroSecundario: secundarios[centroSelected.valor()] ?? '' };
}

/** The centre that a form is about. The element's own content is the field for a health centre, and shows only when the form needs it. */
@Component({
  selector: 'eleccion-centro',
  template: `
    @let centro = campos().centroSelected;
    <app-campo nombre="centro" obligatorio [etiqueta]="etiqueta()" [campo]="centro">
      <select campoControl name="centro" [(ngModel)]="centro.valor">
        @for (opcion of centrosPrincipales(); track opcion.value) {
          <option [value]="opcion.value">{{ opcion.label | translate }}</option>
        }
      </select>
    </app-campo>
    @if (centro.valor() === HOSPITAL) {
      <app-campo nombre="centroKHV" obligatorio [etiqueta]="etiquetaKHV()" [campo]="campos().KHVSelected">
        <select campoControl name="centroKHV" [(ngModel)]="campos().KHVSelected.valor">
          @for (opcion of centrosComplejoHospOrvania; track opcion.value) {
            <option [value]="opcion.value">{{ opcion.label | translate }}</option>
          }
        </select>
      </app-campo>
    } @else if (centro.valor() === CENTROS_SALUD) {
      <ng-content />
    }
  `,
  imports: [CampoComponent, CampoControlDirective, FormsModule, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EleccionCentroComponent {
  readonly campos = input.required<CamposCentro>();
  readonly etiqueta = input.required<string>();
  readonly etiquetaKHV = input.required<string>();
  /** A main centre that this form does not offer. */
  readonly salvo = input<string>();

  private readonly masterService = inject(MasterService);
  protected readonly HOSPITAL = HOSPITAL;
  protected readonly CENTROS_SALUD = CENTROS_SALUD;
  protected readonly centrosPrincipales = computed(() =>
    ofrecidos(this.masterService.getCentrosPrincipales()).filter(({ value }) => value !== this.salvo()),
  );
  protected readonly centrosComplejoHospOrvania = ofrecidos(this.masterService.getCentrosComplejoHospOrvania());
}
