import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Router } from '@angular/router';
import { FormService } from '@core/api/formularios/form.service';
import { PersonScope } from '@core/auth/person-scope';
import { GlobalService } from '@core/session/global.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { camposDe, respuestasDe } from '@shared/encuestas/pregunta';
import { PreguntaComponent } from '@shared/encuestas/pregunta.component';
import { campo, exige } from '@shared/formularios/campo';
import { CampoControlDirective } from '@shared/formularios/campo-control.directive';
import { formulario } from '@shared/formularios/formulario';
import { MarcoAsistenteComponent } from '@shared/pantalla/marco-asistente.component';
import { envio } from '@shared/peticiones/envio';
import { CampoComponent } from '@shared/formularios/campo.component';
import { PREGUNTAS } from './preguntas';

const ENVIO = {
  titulo: t('Tu opinión nos ayuda a mejorar'),
  progreso: t('Guardando...'),
  fallo: t('No se pudo enviar la encuesta. Vuelve a intentarlo.'),
  exito: t('La encuesta se envió con éxito.'),
};

/** Asks what the patient thinks of the app. A patient with a pending survey answers or postpones it before anything else. */
@Component({
  selector: 'app-encuesta',
  templateUrl: './encuesta.component.html',
  imports: [CampoComponent, CampoControlDirective, FormsModule, MarcoAsistenteComponent, PreguntaComponent, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EncuestaComponent {
  private readonly envio = envio();
  private readonly formService = inject(FormService);
  private readonly globalService = inject(GlobalService);
  private readonly router = inject(Router);

  protected readonly preguntas = PREGUNTAS;
  protected readonly campos = camposDe(PREGUNTAS);
  protected readonly sexOpts = [
    { value: '', label: t('Selecciona sexo') },
    { value: 'H', label: t('Hombre') },
    { value: 'M', label: t('Mujer') },
  ];

  protected readonly form = formulario({
    ...this.campos,
    sexo: campo('', exige(t('Debes seleccionar el sexo'))),
    edad: campo(
      '',
      exige(t('Debes indicar la edad'), (edad) => +edad >= 1 && +edad <= 99),
      (edad, tocado) => tocado || !!edad,
    ),
  });

  constructor() {
    // A patient who goes home from here, also by Back, has postponed the survey. Otherwise the home page would open it again.
    const mismaPersona = inject(PersonScope).claim();
    inject(DestroyRef).onDestroy(() => {
      if (mismaPersona() && this.router.currentNavigation()?.finalUrl?.toString() === '/inicio') this.globalService.update({ encuesta: 2 });
    });
  }

  protected async submitForm(): Promise<void> {
    if (!this.form.comprobar()) return;
    this.globalService.update({ encuesta: 2 });
    const enviada = await this.envio.enviar(this.formService.save('enviarEncuesta', this.respuestas()), ENVIO);
    if (enviada?.enPantalla) this.salir();
  }

  /** The answers in the order in which they are sent. */
  private respuestas() {
    const { p5, ...primeras } = respuestasDe(this.campos);
    return { ...primeras, sexo: this.form.sexo.valor(), edad: +this.form.edad.valor(), p5 };
  }

  protected noSubmitForm = () => this.salir();

  /** Replaces the survey in the history, so that Back does not bring it up again. */
  private salir(): void {
    void this.router.navigateByUrl('/inicio', { replaceUrl: true });
  }
}
