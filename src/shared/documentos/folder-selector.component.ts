/*
 * Walks through the phone's folders one level at a time and closes its window with the address of
 * the chosen one. The state is `camino`, from which the displayed path and isRoot are derived. The
 * constructor, goInsideFolder and goUp all pass a wanted path to mostrar, which lists that folder
 * and then updates the signals. setFolder asks for confirmation before it answers.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { FilePlugin } from '@core/plugins/file.plugin';
import { Ventana } from '@core/dialogs/dialog.types';
import { ventanas } from '@core/dialogs/ventanas';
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
  /** Answers with the folder's address. */
  readonly ventana = inject<Ventana<string>>(Ventana);

  protected readonly directories = signal<Carpeta[]>([]);
  /** The folders from the root down to the one on screen. */
  protected readonly camino = signal<Carpeta[]>([]);
  protected readonly isRoot = computed(() => !this.camino().length);
  protected readonly currentPathLegible = computed(() =>
    this.camino()
      .map(({ name }) => name)
      .join('/'),
  );

  private readonly ventanas = ventanas();
  private readonly i18nService = inject(I18nService);

  constructor() {
    void this.mostrar([]);
  }

  protected goInsideFolder = (carpeta: Carpeta) => this.mostrar([...this.camino(), carpeta]);
  /**
   * From [A, B] this asks for [A], and from [A] for the empty path, which is the root.
   */
  protected goUp = () => this.mostrar(this.camino().slice(0, -1));
  protected closeModal = () => this.ventana.cerrar();

  /**
   * Needs at least one folder in `camino`: at the root there is no last element whose address
   * could be read. Any answer but 'si' leaves the selector open.
   */
  protected async setFolder(): Promise<void> {
    // Translated before the path is added, because the sentence with a path in it is not a key of
    // the translations.
    const pregunta = this.i18nService.instant(t('El documento se guardará en la siguiente ruta: '));
    const respuesta = await this.ventanas.preguntar(pregunta + this.currentPathLegible(), { titulo: t('Confirmación'), tipo: 'info' });
    if (respuesta === 'si') this.ventana.cerrar(this.camino().at(-1)!.nativeURL);
  }

  private async mostrar(camino: Carpeta[]): Promise<void> {
    try {
      const directories = await FilePlugin.folders(camino.at(-1)?.nativeURL ?? FilePlugin.externalRoot());
      this.directories.set(directories.sort((a, b) => a.name.localeCompare(b.name)));
      // Set only after the listing has succeeded, so a folder that cannot be read leaves the
      // previous path and its list on screen together.
      this.camino.set(camino);
    } catch (error) {
      console.error('Error al listar directorios', error);
      void this.ventanas.avisar(t('Se ha producido un error inesperado. Por favor, inténtalo más tarde'));
    }
  }
}
