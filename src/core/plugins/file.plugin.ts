/**
 * Wraps the callback-based file API in promises. Each operation first resolves an address to an
 * entry through `entryAt`, then works on that entry, so a wrong address or a missing plugin
 * rejects before anything is created, copied or written. Methods that create a folder or file
 * resolve with its native address, which can be passed on to a later call.
 */
interface Entry {
  name: string;
  isDirectory: boolean;
  nativeURL: string;
  copyTo(folder: DirectoryEntry, name: string, success: () => void, fail: Fail): void;
}
interface FileEntry extends Entry {
  createWriter(success: (writer: Writer) => void, fail: Fail): void;
}
interface DirectoryEntry extends Entry {
  createReader(): { readEntries(success: (entries: Entry[]) => void, fail: Fail): void };
  getDirectory(name: string, options: { create: boolean }, success: (entry: DirectoryEntry) => void, fail: Fail): void;
  getFile(name: string, options: { create: boolean }, success: (entry: FileEntry) => void, fail: Fail): void;
}
interface Writer {
  onwriteend: () => void;
  onerror: Fail;
  write(content: Blob): void;
}
type Fail = (error: unknown) => void;

declare global {
  interface Window {
    resolveLocalFileSystemURL?(address: string, success: (entry: DirectoryEntry) => void, fail: Fail): void;
  }
}

const places = () => (window.cordova?.['file'] ?? {}) as { externalRootDirectory?: string; dataDirectory?: string };

/**
 * The result is typed as a folder, but `copy` also looks up plain files here. On those it may use
 * only what `Entry` declares, such as `copyTo`.
 */
const entryAt = (address: string) =>
  new Promise<DirectoryEntry>((resolve, reject) => {
    if (window.resolveLocalFileSystemURL) window.resolveLocalFileSystemURL(address, resolve, reject);
    else reject(new Error('No files on this device'));
  });

/** The phone's files. A folder is given by its native address, which ends with "/". */
export const FilePlugin = {
  /** The root of the folders that the patient can see on Android; empty on iOS. */
  externalRoot: () => places().externalRootDirectory ?? '',
  /** The app's own folder. */
  data: () => places().dataDirectory ?? '',

  async folders(address: string): Promise<{ name: string; nativeURL: string }[]> {
    const reader = (await entryAt(address)).createReader();
    const entries = await new Promise<Entry[]>((resolve, reject) => reader.readEntries(resolve, reject));
    return entries.filter(({ isDirectory }) => isDirectory);
  },

  async createFolder(parent: string, name: string): Promise<string> {
    const entry = await entryAt(parent);
    // With `create: true`, a folder that already exists is returned as it is, so repeating the
    // call does no harm.
    return new Promise((resolve, reject) => entry.getDirectory(name, { create: true }, ({ nativeURL }) => resolve(nativeURL), reject));
  },

  /** The address may end with "?" and a number, which do not belong to the name. */
  async copy(address: string, parent: string, name: string): Promise<void> {
    // "foto.jpg?17" is looked up as "foto.jpg". Both lookups run together, and if either fails,
    // nothing is copied.
    const [file, target] = await Promise.all([entryAt(address.split('?')[0]), entryAt(parent)]);
    return new Promise((resolve, reject) => file.copyTo(target, name, resolve, reject));
  },

  /** Resolves with the address of the written file. */
  async write(address: string, name: string, content: Blob): Promise<string> {
    const parent = await entryAt(address);
    const file = await new Promise<FileEntry>((resolve, reject) => parent.getFile(name, { create: true }, resolve, reject));
    const writer = await new Promise<Writer>((resolve, reject) => file.createWriter(resolve, reject));
    return new Promise((resolve, reject) => {
      // The handlers are set before `write` starts, so that neither event can be missed. The end
      // event also follows a failed write, but by then `onerror` has rejected the promise, and the
      // later `resolve` changes nothing.
      writer.onwriteend = () => resolve(file.nativeURL);
      writer.onerror = reject;
      writer.write(content);
    });
  },
};
