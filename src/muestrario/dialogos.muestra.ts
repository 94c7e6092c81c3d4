import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { ToastService } from '@core/dialogs/toast.service';

@Component({
  template: `
    <section class="tarjeta">
      <h1 class="tarjeta__titulo">Diálogos</h1>
      <div class="acciones">
        @for (muestra of muestras; track muestra.nombre) {
          <button type="button" class="btn btn-outline-primary" (click)="muestra.abrir()">{{ muestra.nombre }}</button>
        }
        <button type="button" class="btn btn-outline-primary" (click)="dialogos.openWindow(ventana, { title: 'Ventana' })">Ventana</button>
      </div>
    </section>
    <ng-template #ventana>
      <p>Lo que una página quiera poner en ella. Un mensaje se abre encima y la deja como está.</p>
      <button type="button" class="btn btn-default" (click)="fallo()">Fallar</button>
    </ng-template>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DialogosMuestra {
  protected readonly dialogos = inject(ModalDialogService);
  private readonly toastService = inject(ToastService);

  protected readonly fallo = () => this.dialogos.openDialog('No se pudo completar la solicitud. Inténtalo más tarde.');
  protected readonly muestras = [
    { nombre: 'Fallo', abrir: this.fallo },
    { nombre: 'Noticia', abrir: () => this.dialogos.openDialog('Datos guardados correctamente', '', 'info') },
    { nombre: 'Pregunta', abrir: () => this.preguntar() },
    { nombre: 'Progreso', abrir: () => this.esperar() },
    { nombre: 'Tostada', abrir: () => this.toastService.show('Tienes una cita', 'Mañana a las 09:30 en Leku Eder') },
  ];

  private preguntar(): void {
    this.dialogos.openDialog('¿Quieres anular la cita?', 'Anular cita', 'info', [
      { text: 'Cancelar', buttonClass: 'btn btn-outline-primary' },
      { text: 'Aceptar', buttonClass: 'btn btn-info' },
    ]);
  }

  private esperar(): void {
    const progreso = this.dialogos.openProgressBarDialog('Enviando...', 'Envío de solicitud');
    setTimeout(() => progreso.close(), 2_000);
  }
}
