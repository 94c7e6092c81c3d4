import { inject, Injectable } from '@angular/core';
import { defer, type Observable } from 'rxjs';
import { ModalDialogService } from '../dialogs/modal-dialog.service';
import { translationMarker } from '../texts/translation-marker';
import { CameraPlugin, ImageFormat, OrigenImagen } from '../plugins/camera.plugin';
import { FilePlugin } from '../plugins/file.plugin';

/** Pictures that the patient takes, or chooses among those on the phone. */
@Injectable({ providedIn: 'root' })
export class CameraService {
  private readonly modalDialogService = inject(ModalDialogService);

  /** Returns the picture as base64 text. */
  takePicture = (): Observable<string> => defer(() => CameraPlugin.picture(OrigenImagen.Camara, ImageFormat.Base64));

  /** Keeps a copy in the app's own folder. */
  async takeAndDownloadPicture(origen: OrigenImagen): Promise<void> {
    let fallo = translationMarker('Se ha producido un error al seleccionar la imagen');
    try {
      const imagen = await CameraPlugin.picture(origen, ImageFormat.Direccion);
      fallo = translationMarker('Se ha producido un error al guardar la imagen');
      await FilePlugin.copy(imagen, FilePlugin.data(), `${Date.now()}.jpg`);
    } catch {
      this.modalDialogService.openDialog(fallo);
    }
  }
}
