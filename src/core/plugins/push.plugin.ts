/** A notification that the phone receives. The server fills the additional data. */
export interface NotificacionPush {
  message?: string;
  count?: number | string;
  additionalData?: {
    /** True when the app was open as the notification arrived. */
    foreground?: boolean;
    /** The code of the patient whom the notification is for. */
    id_usuario?: string | number;
    key_code?: string | number;
    version_android?: string | number;
    version_ios?: string | number;
    badge?: string | number;
    /** A call: on Android an object with the call's token, on iOS the token itself. */
    videoconsulta?: { auth?: string };
    JWT?: string;
  };
}

interface PushEvents {
  registration: { registrationId?: string };
  notification: NotificacionPush;
  error: unknown;
}

/** One connection to the push service. */
export interface PushObject {
  on<E extends keyof PushEvents>(event: E, handler: (data: PushEvents[E]) => void): void;
  off<E extends keyof PushEvents>(event: E, handler: (data: PushEvents[E]) => void): void;
  setApplicationIconBadgeNumber(success: () => void, fail: (error: unknown) => void, badge: number): void;
}

declare global {
  interface Window {
    PushNotification?: {
      init(options: object): PushObject;
      hasPermission(success: (answer: { isEnabled: boolean }) => void, fail: (error: unknown) => void): void;
    };
  }
}

/** The notifications that the server sends to the phone. */
export const PushPlugin = {
  init: (options: object) => window.PushNotification?.init(options),
  isEnabled: () => new Promise<boolean>((resolve, reject) => window.PushNotification!.hasPermission(({ isEnabled }) => resolve(isEnabled), reject)),
};
