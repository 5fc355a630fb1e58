export type ReceivedPush = { data?: Record<string, unknown>; messageId?: string };
type Unsubscribe = () => void;

export type PushMessaging = {
  /** The address of this installation for the sender. It changes sometimes. */
  getToken: () => Promise<string>;
  /** The notification whose tap started the app. */
  getInitialNotification: () => Promise<ReceivedPush | null>;
  /** Messages that arrive while the app is in the foreground. */
  onMessage: (listener: (message: ReceivedPush) => void) => Unsubscribe;
  /** Notifications tapped while the app ran in the background. */
  onOpen: (listener: (message: ReceivedPush) => void) => Unsubscribe;
  onTokenRefresh: (listener: (token: string) => void) => Unsubscribe;
};
