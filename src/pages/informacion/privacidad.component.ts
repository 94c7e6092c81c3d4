import { ChangeDetectionStrategy, Component } from '@angular/core';
import { environment } from '@env/environment';
import { TranslateDirective } from '@core/texts/translate';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';

/** The conditions of use, and what happens to the patient's data. */
@Component({
  selector: 'app-privacidad',
  templateUrl: './privacidad.component.html',
  styleUrl: './privacidad.component.scss',
  imports: [TituloPaginaComponent, TranslateDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrivacidadComponent {
  protected readonly correo = environment.correo;
}
