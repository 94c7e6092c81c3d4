import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { FormsModule } from '@angular/forms';
import { Router } from '@angular/router';
import { FormService } from '@core/api/formularios/form.service';
import { GlobalService } from '@core/session/global.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';
import { campo, exige } from '@shared/formularios/campo';
import { CampoControlDirective } from '@shared/formularios/campo-control.directive';
import { formulario } from '@shared/formularios/formulario';
import { envio } from '@shared/peticiones/envio';
import { CampoComponent } from '@shared/formularios/campo.component';
import { camposPreguntas, preguntas, type Pregunta, type Respuestas } from './preguntas';

const ENVIO = {
  titulo: t('Tu opinión nos ayuda a mejorar'),
  progreso: t('Guardando...'),
  fallo: t('No se pudo enviar la encuesta. Vuelve a intentarlo.'),
  exito: t('La encuesta se envió con éxito.'),
};

/** What the patient thinks of the app. Whoever has it pending answers, or puts it off, before anything else. */
@Component({
  selector: 'app-encuesta',
  templateUrl: './encuesta.component.html',
  styleUrl: './encuesta.component.scss',
  imports: [CampoComponent, CampoControlDirective, FormsModule, TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EncuestaComponent {
  private readonly envio = envio();
  private readonly formService = inject(FormService);
  private readonly globalService = inject(GlobalService);
  private readonly router = inject(Router);

  protected readonly carMax = 500;
  protected readonly preguntas = preguntas;
  protected readonly sexOpts = [
    { value: '', label: t('Selecciona sexo') },
    { value: 'H', label: t('Hombre') },
    { value: 'M', label: t('Mujer') },
  ];

  protected readonly form = formulario({
    ...camposPreguntas(),
    sexo: campo<Respuestas['sexo']>('', exige(t('Debes seleccionar el sexo'))),
    edad: campo(
      '',
      exige(t('Debes indicar la edad'), (edad) => +edad >= 1 && +edad <= 99),
      (edad, tocado) => tocado || !!edad,
    ),
  });

  protected elegir({ campo, detalle }: Pregunta, valor: string): void {
    this.form[campo].valor.set(valor);
    if (detalle && valor !== detalle.tras) this.form[detalle.campo].valor.set('');
  }

  protected async submitForm(): Promise<void> {
    if (!this.form.comprobar()) return;
    this.globalService.cambiar({ encuesta: 2 });
    const enviada = await this.envio.enviar(this.formService.save('enviarEncuesta', this.respuestas()), ENVIO);
    if (enviada?.enPantalla) this.salir();
  }

  private respuestas(): Respuestas {
    const { p1, p2, p3_1, p3_2, p4_1, p4_2, sexo, edad, p5 } = this.form;
    return {
      p1: p1.valor(),
      p2: p2.valor(),
      p3_1: p3_1.valor(),
      p3_2: p3_2.valor(),
      p4_1: p4_1.valor(),
      p4_2: p4_2.valor(),
      sexo: sexo.valor(),
      edad: +edad.valor(),
      p5: p5.valor(),
    };
  }

  protected noSubmitForm(): void {
    this.globalService.cambiar({ encuesta: 2 });
    this.salir();
  }

  private salir(): void {
    void this.router.navigateByUrl('/inicio');
  }
}
