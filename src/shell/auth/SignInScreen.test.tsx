import { fireEvent, screen } from '@testing-library/react-native';
import { Stack, Tabs, router } from 'expo-router';
import { toAppHref } from '@/navigation/routes';
import { act, renderRouter } from 'expo-router/testing-library';
import { useEffect, useState } from 'react';
import { createPushNotifications } from '@/features/push/createPushNotifications';
import { useOpenedPushMessage } from '@/features/push/useOpenedPushMessage';
import '@/locales/i18n';
import { PlayerOverlayProvider, usePlayerOverlay, usePlayerSurface } from '@/navigation/PlayerOverlayProvider';
import { ConfirmDialogProvider } from '@/ui/dialogs/ConfirmDialogProvider';
import { MotionProvider } from '@/ui/MotionProvider';
import type { NativeSheetProps } from '@/ui/sheet/NativeSheet';
import { RootStack } from '../navigation/RootStack';
import { SignInScreen } from './SignInScreen';

const mockAuth = {
  user: null as { id: string } | null,
  listeners: new Set<() => void>(),
  signInWithOAuth: async (): Promise<string> => 'cancelled',
};
jest.mock('@/core/session/AuthProvider', () => ({
  useAuth() {
    const { useSyncExternalStore } = jest.requireActual<typeof import('react')>('react');
    const user = useSyncExternalStore(
      (listener) => {
        mockAuth.listeners.add(listener);
        return () => mockAuth.listeners.delete(listener);
      },
      () => mockAuth.user,
    );
    return { configured: true, signInWithOAuth: mockAuth.signInWithOAuth, user };
  },
}));
jest.mock('@/core/settings/SettingsProvider', () => ({}));
jest.mock('@/ui/ThemeProvider', () => {
  const { createColors } = jest.requireActual('@/ui/theme');
  return { useAppTheme: () => ({ colors: createColors(false), isDark: false }) };
});

/** A sheet that stays until the test calls `closeSheet`. */
let mockSheet: NativeSheetProps;
jest.mock('@/ui/sheet/NativeSheet', () => ({
  NativeSheet(props: NativeSheetProps) {
    const { useImperativeHandle } = jest.requireActual<typeof import('react')>('react');
    mockSheet = props;
    useImperativeHandle(props.ref, () => ({ present: async () => {}, dismiss: async () => true }));
    return props.children;
  },
}));
const closeSheet = () => act(async () => mockSheet.onDidDismiss());

async function signIn(id: string) {
  await act(async () => {
    mockAuth.user = { id };
    mockAuth.listeners.forEach((listener) => listener());
  });
}

const push = createPushNotifications({ variant: 'beta' } as never);
function Layout() {
  return (
    <MotionProvider>
      <PlayerOverlayProvider>
        <ConfirmDialogProvider>
          <RootStack />
          <PushTaps />
        </ConfirmDialogProvider>
      </PlayerOverlayProvider>
    </MotionProvider>
  );
}
let overlay: { openPlayer: () => void; isPlayerOpen: boolean };
function PushTaps() {
  const { openPlayer } = usePlayerOverlay();
  const isPlayerOpen = usePlayerSurface('playerOpen');
  useEffect(() => void (overlay = { openPlayer, isPlayerOpen }), [isPlayerOpen, openPlayer]);
  const [userId, setUserId] = useState(mockAuth.user?.id ?? null);
  useEffect(() => void mockAuth.listeners.add(() => setUserId(mockAuth.user?.id ?? null)), []);
  useOpenedPushMessage(push, userId);
  return null;
}

const page = () => null;
const routes = {
  _layout: { default: Layout, unstable_settings: { anchor: '(root)' } },
  'sign-in': SignInScreen,
  '(root)/_layout': { default: () => <Stack />, unstable_settings: { anchor: '(tabs)' } },
  '(root)/(tabs)/_layout': () => <Tabs />,
  '(root)/(tabs)/home': page,
  '(root)/podcasts/[id]': page,
  '(root)/episodes/[id]': page,
};

let app: ReturnType<typeof renderRouter>;
async function open(...path: string[]) {
  app = renderRouter(routes, { initialUrl: path[0] });
  await act(async () => {});
  for (const href of path.slice(1)) await act(async () => router.push(toAppHref(href)));
}
const tapNotification = (recipientUserId: string) =>
  act(async () =>
    push.state.setState({
      opened: { type: 'transcribe-done', environment: 'beta', episodeSeq: '1104', recipientUserId },
    }),
  );

beforeEach(() => {
  mockAuth.user = null;
  mockAuth.listeners.clear();
});

test('a sign-in in another place closes the sheet and shows the page that opened it', async () => {
  await open('/home', '/podcasts/7', '/sign-in');
  await signIn('mira');
  await closeSheet();
  expect(app.getPathname()).toBe('/podcasts/7');
});

test.each([
  ['/sign-in?redirect=/episodes/42?locate=9', '/episodes/42'],
  ['/sign-in?redirect=//evil.example', '/home'],
  ['/sign-in', '/home'],
])('%s leads, once signed in, to %s', async (address, end) => {
  await open(address);
  await signIn('mira');
  await closeSheet();
  expect(app.getPathname()).toBe(end);
});

test('a sheet closed without a sign-in ignores its redirect', async () => {
  await open('/podcasts/7', '/sign-in?redirect=/episodes/42');
  fireEvent.press(screen.getByTestId('bottom-sheet-close'));
  await closeSheet();
  expect(app.getPathname()).toBe('/podcasts/7');
});

test('a sign-in with a provider locks the sheet, and cancelling it shows no error', async () => {
  let cancel = () => {};
  mockAuth.signInWithOAuth = () => new Promise((resolve) => (cancel = () => resolve('cancelled')));
  await open('/home', '/sign-in');
  fireEvent.press(screen.getByText('Continue with Apple'));
  await act(async () => {});
  expect(mockSheet.dismissible).toBe(false);
  expect(screen.getByRole('button', { name: 'Continue with email' })).toBeDisabled();
  await act(async () => cancel());
  expect(screen.getByRole('button', { name: 'Continue with email' })).toBeEnabled();
  expect(screen.queryByText('OK')).toBeNull();
});

describe('a notification tapped while signed out', () => {
  test('opens the sign-in once, and its episode after it', async () => {
    await open('/home');
    await tapNotification('mira');
    expect(app.getPathname()).toBe('/sign-in');
    act(() => overlay.openPlayer());
    await signIn('mira');
    expect(overlay.isPlayerOpen).toBe(false);
    expect(app.getPathname()).toBe('/episodes/1104');
    await closeSheet();
    expect(app.getPathname()).toBe('/episodes/1104');
  });

  test('opens nothing for another account, and says why', async () => {
    await open('/home');
    await tapNotification('theo');
    await signIn('mira');
    await closeSheet();
    expect(app.getPathname()).toBe('/home');
    expect(screen.getByText('This notification belongs to another account')).toBeVisible();
  });
});
