type Fail = (error: unknown) => void;

interface TouchId {
  isAvailable(success: (kind: string) => void, fail: Fail): void;
  verifyFingerprintWithCustomPasswordFallbackAndEnterPasswordLabel(message: string, label: string, success: () => void, fail: Fail): void;
}

const plugin = () => (window as { plugins?: { touchid?: TouchId } }).plugins!.touchid!;

/** Only for iOS: a finger or a face. */
export const TouchIdPlugin = {
  kind: () => new Promise<'touch' | 'face'>((resolve, reject) => plugin().isAvailable((kind) => resolve(kind === 'face' ? 'face' : 'touch'), reject)),
  /** Without a label, there is no button that asks for the phone's code instead. */
  verify: (message: string) =>
    new Promise<void>((resolve, reject) => plugin().verifyFingerprintWithCustomPasswordFallbackAndEnterPasswordLabel(message, '', resolve, reject)),
};
