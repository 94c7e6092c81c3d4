interface Brightness {
  getBrightness(success: (value: string) => void, fail: (error: unknown) => void): void;
  setBrightness(value: number, success: () => void, fail: (error: unknown) => void): void;
}

const plugin = () => (window.cordova?.['plugins'] as { brightness?: Brightness } | undefined)?.brightness;

/** How bright the screen is, from 0 to 1. Android may tell -1: as bright as the system wants it. */
export const BrightnessPlugin = {
  get: () => new Promise<string>((resolve, reject) => plugin()?.getBrightness(resolve, reject)).then(Number),
  set: (value: number) => plugin()?.setBrightness(value, () => undefined, console.warn),
};
