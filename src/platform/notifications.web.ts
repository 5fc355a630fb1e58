// Notifications in the browser: `__tray.shown` lists them, `__tray.tap(id)` opens one, `__tray.answer` is the
// listener's answer to the permission prompt.
import type { NotificationChannelInput, NotificationRequestInput, NotificationResponse } from 'expo-notifications';
/** The values of the Android package, which browser builds don't have. */
export const AndroidImportance = { NONE: 2, DEFAULT: 5 } as const;

type Shown = { identifier: string; content: object };
/**
 * If the page already has a `__tray`, it is kept with its list, permission and listeners.
 */
const tray = ((globalThis as any).__tray ??= {
  shown: [] as Shown[],
  permission: 'undetermined',
  answer: 'granted',
  listeners: new Set<(response: NotificationResponse) => void>(),
  last: null as NotificationResponse | null,
  tap(identifier: string) {
    const request = tray.shown.find((one: Shown) => one.identifier === identifier);
    // Set before the listeners run, so one that calls `getLastNotificationResponse` gets this tap.
    // It stays until it is cleared or another tap replaces it.
    tray.last = {
      actionIdentifier: 'expo.modules.notifications.actions.DEFAULT',
      notification: { date: Date.now(), request: { ...request, trigger: null } },
    } as never;
    for (const listener of tray.listeners) listener(tray.last);
  },
});
const channels = new Map<string, object>();
/**
 * Built anew for each call, so a changed `__tray.permission` counts at once. "undetermined" gives
 * `granted` false and `canAskAgain` true; "denied" gives false for both.
 */
const permission = () => ({
  status: tray.permission,
  granted: tray.permission === 'granted',
  canAskAgain: tray.permission !== 'denied',
  expires: 'never' as const,
});
export function setNotificationHandler() {}
export async function getPermissionsAsync() {
  return permission();
}
export async function requestPermissionsAsync() {
  // The answer is used up by the first request. Later requests return the settled permission, even
  // if `answer` has changed since.
  if (tray.permission === 'undetermined') tray.permission = tray.answer;
  return permission();
}
export async function setNotificationChannelAsync(id: string, channel: NotificationChannelInput) {
  const made = { id, ...channel };
  channels.set(id, made);
  return made;
}
export async function getNotificationChannelAsync(id: string) {
  return channels.get(id) ?? null;
}
/**
 * Shows the content at once, whatever trigger the request has. A repeated identifier adds a second
 * entry; `tap` then finds the older one, and dismissing removes both.
 */
export async function scheduleNotificationAsync({
  identifier = crypto.randomUUID(),
  content,
}: NotificationRequestInput) {
  tray.shown.push({ identifier, content });
  return identifier;
}
export async function dismissNotificationAsync(identifier: string) {
  // Puts a new array in place, so a reference to `shown` taken earlier still holds the dismissed
  // entry.
  tray.shown = tray.shown.filter((one: Shown) => one.identifier !== identifier);
}
export function addNotificationResponseReceivedListener(listener: (response: NotificationResponse) => void) {
  tray.listeners.add(listener);
  return {
    remove: () => {
      tray.listeners.delete(listener);
    },
  };
}
export function getLastNotificationResponse(): NotificationResponse | null {
  return tray.last;
}
export function clearLastNotificationResponse() {
  tray.last = null;
}
