import { ChangeDetectionStrategy, Component, computed, inject, input, signal } from '@angular/core';
import { FilePlugin } from '@core/plugins/file.plugin';
import { ModalDialogComponent } from '@core/dialogs/modal-dialog.component';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import { I18nService } from '@core/texts/i18n.service';
import { TranslateDirective, TranslatePipe } from '@core/texts/translate';
import { translationMarker as t } from '@core/texts/translation-marker';

interface Carpeta {
  name: string;
  nativeURL: string;
}

/** Lets the patient choose a folder of the phone. A file cannot go to the root itself. */
@Component({
  selector: 'folder-selector',
  templateUrl: './folder-selector.component.html',
  styleUrl: './folder-selector.component.scss',
  imports: [TranslateDirective, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FolderSelectorComponent {
  readonly alElegir = input.required<(carpeta: string) => void>();

  protected readonly directories = signal<Carpeta[]>([]);
  /** The way from the root to the folder that is shown. */
  protected readonly camino = signal<Carpeta[]>([]);
  protected readonly isRoot = computed(() => !this.camino().length);
  protected readonly currentPathLegible = computed(() =>
    this.camino()
      .map(({ name }) => name)
      .join('/'),
  );

  private readonly ventana = inject(ModalDialogComponent);
  private readonly modalDialogService = inject(ModalDialogService);
  private readonly i18nService = inject(I18nService);

  constructor() {
    void this.mostrar([]);
  }

  protected goInsideFolder = (carpeta: Carpeta) => this.mostrar([...this.camino(), carpeta]);
  protected goUp = () => this.mostrar(this.camino().slice(0, -1));
  protected closeModal = () => this.ventana.end();

  protected setFolder(): void {
    const pregunta = this.i18nService.instant(t('El documento se guardará en la siguiente ruta: '));
    const guardar = () => {
      this.alElegir()(this.camino().at(-1)!.nativeURL);
      this.ventana.end();
      return true;
    };
    this.modalDialogService.openDialog(pregunta + this.currentPathLegible(), t('Confirmación'), 'info', [
      { text: t('Cancelar'), buttonClass: 'btn btn-outline-primary' },
      { text: t('Aceptar'), buttonClass: 'btn btn-info', onAction: guardar },
    ]);
  }

  private async mostrar(camino: Carpeta[]): Promise<void> {
    try {
      const directories = await FilePlugin.folders(camino.at(-1)?.nativeURL ?? FilePlugin.externalRoot());
      this.directories.set(directories.sort((a, b) => a.name.localeCompare(b.name)));
      this.camino.set(camino);
    } catch (error) {
      console.error('Error al listar directorios', error);
      this.modalDialogService.openDialog(t('Se ha producido un error inesperado. Por favor, inténtalo más tarde'));
    }
  }
}
