import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';

/** The welcome: what Velmora is for. On the public site every address without a page of its own leads here. */
@Component({
  selector: 'app-tour',
  template: `
    <app-titulo-pagina />
    <div class="tarjeta">
      @for (parrafo of parrafos; track parrafo) {
        <p [innerHTML]="parrafo | translate"></p>
      }
    </div>
  `,
  imports: [TituloPaginaComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TourComponent {
  protected readonly parrafos = [
    t(
      'Te damos la bienvenida a tu <b>Velmora</b>, desde la que podrás acceder a los informes de Atención Especializada que consten en tu historia clínica.',
    ),
    t(
      'Aquí encontrarás informes médicos y de enfermería, avisos de tus próximas citas, tu cartilla de vacunación, información sobre la medicación que tomas y los consejos de vida saludable que te han dado en la consulta.',
    ),
    t(
      'Velmora es también la nueva puerta de entrada a los servicios en línea, como pedir cita en tu centro de salud o consultar tu lugar en las listas de espera. Además, te enlaza con consejos de autocuidado y con los buscadores de centros sanitarios y de farmacias de guardia.',
    ),
    t(
      'Su contenido crece con la información digital de los centros que te atienden y con lo que tú añades. Queremos que mejore con el tiempo: envíanos tu opinión desde <b>Inicio » Encuesta</b>.',
    ),
  ];
}
