/** Where a picture comes from. */
export enum OrigenImagen {
  Galeria = 0,
  Camara = 1,
}

/** The format of the returned picture. */
export enum ImageFormat {
  Base64 = 0,
  Direccion = 1,
}

interface Camera {
  getPicture(
    success: (picture: string) => void,
    fail: (error: unknown) => void,
    options: { sourceType: OrigenImagen; destinationType: ImageFormat; quality: 100; correctOrientation: true; saveToPhotoAlbum: false },
  ): void;
}

/** The phone's camera and photo album. */
export const CameraPlugin = {
  picture: (sourceType: OrigenImagen, destinationType: ImageFormat) =>
    new Promise<string>((resolve, reject) => {
      const { camera } = navigator as { camera?: Camera };
      if (!camera) return reject(new Error('No camera on this device'));
      camera.getPicture(resolve, reject, { sourceType, destinationType, quality: 100, correctOrientation: true, saveToPhotoAlbum: false });
    }),
};
