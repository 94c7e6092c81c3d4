interface Brightness {
  getBrightness(success: (value: string) => void, fail: (error: unknown) => void): void;
  setBrightness(value: number, success: () => void, fail: (error: unknown) => void): void;
}

const plugin = () => (window.cordova?.['plugins'] as { brightness?: Brightness } | undefined)?.brightness;

/** The brightness of the screen, from 0 to 1. On Android, -1 means that the system chooses the brightness. */
export const BrightnessPlugin = {
  get: () => new Promise<string>((resolve, reject) => plugin()?.getBrightness(resolve, reject)).then(Number),
  set: (value: number) => plugin()?.setBrightness(value, () => undefined, console.warn),
};
