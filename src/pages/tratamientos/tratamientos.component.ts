/*
 * Hosts the sections of the page and owns the state that they share. Because TratamientosState is
 * among this component's providers, one instance is created for the page and destroyed with it,
 * and the sections below inject that same one. Providing it again in a section would give that
 * section separate lists.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { PermisosService } from '@core/session/permisos.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { PestanaDirective, PestanasComponent } from '@shared/pantalla/pestanas.component';
import { TituloPaginaComponent } from '@shared/pantalla/titulo-pagina.component';
import { EstilosVidaComponent } from './estilos-vida.component';
import { HospitalComponent } from './hospital.component';
import { MedicacionComponent } from './medicacion.component';
import { TratamientosState } from './tratamientos.state';

/** The medication sheet: the patient's medicines from the pharmacy and from the hospital, and advice for a healthy life. */
@Component({
  selector: 'app-tratamientos',
  templateUrl: './tratamientos.component.html',
  styleUrl: './tratamientos.component.scss',
  providers: [TratamientosState],
  imports: [
    EstilosVidaComponent,
    HospitalComponent,
    MedicacionComponent,
    PestanaDirective,
    PestanasComponent,
    TituloPaginaComponent,
    TranslateDirective,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TratamientosComponent {
  /**
   * Angular looks in the component's own providers first, so this is the page's instance.
   */
  protected readonly state = inject(TratamientosState);
  /**
   * Not provided here, so it comes from an injector further up and can outlive the page.
   */
  protected readonly permisos = inject(PermisosService);
}
