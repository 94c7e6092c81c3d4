import { inject, Injectable } from '@angular/core';
import { AppConstants } from '@core/config/app-constants';
import { EnvService } from '@core/config/env.service';
import { DoublePress } from '@core/dialogs/double-press';
import { DevicePermissionService } from '@core/device/device-permission.service';
import { DevicePlugin } from '@core/plugins/device.plugin';
import { FileOpenerPlugin } from '@core/plugins/file-opener.plugin';
import { FilePlugin } from '@core/plugins/file.plugin';
import { ModalDialogService } from '@core/dialogs/modal-dialog.service';
import type { Ventanas } from '@core/dialogs/ventanas';
import { AppHttpClient } from '@core/http/app-http-client';
import { translationMarker as t } from '@core/texts/translation-marker';
import { respuesta } from '../peticiones/carga';
import { getFileName } from './file-name';

/** Names that devices give to their download folder. If a device has none of them, the app creates the first. */
const nameFoldersDownload = ['Download', 'Downloads', 'Descargas'];

/** Puts a document where the patient wants it. */
type Destino = (content: Blob, name: string) => Promise<unknown> | void;

/**
 * Saves documents of the server. The app always fetches them itself, with the session's token in a header: a token in the
 * address would stay behind in histories and logs.
 */
@Injectable({ providedIn: 'root' })
export class DownloadPdfService {
  private readonly http = inject(AppHttpClient);
  private readonly envService = inject(EnvService);
  private readonly doublePress = inject(DoublePress);
  private readonly permissionService = inject(DevicePermissionService);
  private readonly modalDialogService = inject(ModalDialogService);

  /**
   * The questions and the progress dialog close with the page. A download that has begun continues, and the patient still
   * reads how it ended.
   * @param name of the file; without a name, the file is called after the kind of document
   * @param fetched the document, if the caller has it already: a second request may make a new document, as for a certificate
   */
  async downloadPDF(address: string, name = '', fetched?: Blob): Promise<void> {
    this.doublePress.spend();
    const ventanas = this.modalDialogService.ofPage();
    const guardar = async (destino: Destino) => {
      const content = fetched ?? (await respuesta(this.http.config({ responseType: 'blob' }).get(address)));
      if (content) await destino(content, getFileName(address, name));
    };
    try {
      const destino = await this.elegirDestino(ventanas);
      if (destino) await ventanas.progreso(guardar(destino), t('Guardando...'), t('Descarga'));
    } catch {
      this.modalDialogService.openDialog(t('No se ha podido guardar el documento.'));
    }
  }

  /** Null when the patient cancels or does not answer. */
  private async elegirDestino(ventanas: Ventanas): Promise<Destino | null> {
    if (!this.envService.isPhoneApp()) return guardarEnNavegador;
    if (!this.envService.isPhoneAppAndroid()) return abrirEnOtraApp;
    if (parseInt(DevicePlugin.version()) >= AppConstants.android.mayorVersionLimit) {
      const aviso = t('El fichero se abrirá/descargará en aplicación externa');
      const respuestas = { no: t('Cerrar'), si: t('Aceptar') };
      return (await ventanas.preguntar(aviso, { titulo: t('Destino de la descarga'), respuestas })) === 'si' ? abrirEnOtraApp : null;
    }
    return (await this.checkPermissions(ventanas)) ? this.selectFolder(ventanas) : null;
  }

  /** Android asks for each permission only once, so the patient first reads what the permissions are for. */
  private async checkPermissions(ventanas: Ventanas): Promise<boolean> {
    const permitido = await this.permissionService.comprobarPermisoStorage().catch(() => null);
    if (permitido) return true;
    if (permitido === null) {
      await this.permissionService.requestPermisionStorage();
      return false;
    }
    const motivo = t(
      'Velmora utiliza el calendario de tu dispositivo y guarda tus informes en ficheros PDF en el almacenamiento interno para poder verlos sin entrar en la app',
    );
    if ((await ventanas.preguntar(motivo, { titulo: t('Atención') })) !== 'si') return false;
    await this.permissionService.requestPermisionStorage();
    await this.permissionService.requestPermisionCalendar();
    return true;
  }

  private async selectFolder(ventanas: Ventanas): Promise<Destino | null> {
    const aviso = t('El fichero se descargará en la carpeta: Descargas');
    const respuestas = { otra: t('Selecciona otra carpeta'), descargas: t('Aceptar') };
    const eleccion = await ventanas.preguntar(aviso, { titulo: t('Selecciona destino'), respuestas });
    if (!eleccion) return null;
    const enDescargas = eleccion === 'descargas';
    const carpeta = await (enDescargas ? carpetaDescargas() : elegirCarpeta(ventanas));
    if (!carpeta) return null;
    return async (content, name) => {
      await FilePlugin.write(carpeta, name, content);
      this.modalDialogService.openDialog(enDescargas ? t('Archivo descargado correctamente en Descargas') : t('Archivo descargado correctamente'), {
        tipo: 'info',
      });
    };
  }
}

function elegirCarpeta(ventanas: Ventanas): Promise<string | undefined> {
  const selector = import('./folder-selector.component').then((m) => m.FolderSelectorComponent);
  return ventanas.abrir(selector, { title: t('Selector de carpetas') });
}

function guardarEnNavegador(content: Blob, name: string): void {
  const link = document.createElement('a');
  link.href = URL.createObjectURL(content);
  link.download = name;
  link.click();
  // Some browsers read the content only after the click.
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
}

const abrirEnOtraApp: Destino = async (content, name) =>
  FileOpenerPlugin.open(await FilePlugin.write(FilePlugin.data(), name, content), 'application/pdf');

async function carpetaDescargas(): Promise<string> {
  const root = FilePlugin.externalRoot();
  const existentes = (await FilePlugin.folders(root)).map(({ name }) => name);
  return FilePlugin.createFolder(root, nameFoldersDownload.find((name) => existentes.includes(name)) ?? nameFoldersDownload[0]);
}
