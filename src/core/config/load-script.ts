const scripts = new Map<string, Promise<void>>();

/** Loads the script of an outside service once. After a failure, the next call tries again. */
export function loadScript(src: string): Promise<void> {
  const loaded =
    scripts.get(src) ??
    new Promise<void>((resolve, reject) => {
      const element = Object.assign(document.createElement('script'), { src });
      element.onload = () => resolve();
      element.onerror = () => {
        scripts.delete(src);
        element.remove();
        reject(new Error(`${src} did not load`));
      };
      document.head.append(element);
    });
  scripts.set(src, loaded);
  return loaded;
}
