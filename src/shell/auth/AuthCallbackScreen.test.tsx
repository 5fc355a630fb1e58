import { fireEvent, screen } from '@testing-library/react-native';
import { Stack, Tabs, router } from 'expo-router';
import { toAppHref } from '@/navigation/routes';
import { act, renderRouter } from 'expo-router/testing-library';
import '@/locales/i18n';
import { useLeaveGuard } from '@/navigation/useLeaveGuard';
import { ConfirmDialogProvider } from '@/ui/dialogs/ConfirmDialogProvider';
import { useConfirmDiscard } from '@/ui/dialogs/useConfirmDiscard';
import { MotionProvider } from '@/ui/MotionProvider';
import { RootStack } from '../navigation/RootStack';
import { AuthCallbackScreen } from './AuthCallbackScreen';

/** The links that were completed. `mockEnd` decides how each attempt ends. */
const mockCompleted: string[] = [];
let mockEnd: (mayReplace: (email: string) => Promise<boolean>) => Promise<string>;
/** Sends a link to the running app. */
let mockReceive: (url: string) => void;
jest.mock('@/core/session/AuthProvider', () => ({
  completeAuthCallback: (url: string, mayReplace: (email: string) => Promise<boolean>) => {
    mockCompleted.push(url.split('?')[1] ?? url);
    return mockEnd(mayReplace);
  },
}));
jest.mock('@/core/session/webAuthSession', () => ({ completeWebAuthSessionIfNeeded: () => false }));
jest.mock('@/core/settings/SettingsProvider', () => ({}));
jest.mock('@/ui/ThemeProvider', () => ({ useAppTheme: () => ({ colors: {}, isDark: false }) }));
jest.mock('expo-linking', () => ({
  ...jest.requireActual('expo-linking'),
  useLinkingURL: () => {
    const [url, receive] = jest.requireActual<typeof import('react')>('react').useState<string | null>(null);
    mockReceive = receive;
    return url;
  },
  getInitialURL: async () => null,
}));

const page = () => null;
function UnsavedPage() {
  useLeaveGuard(true, useConfirmDiscard());
  return null;
}
const routes = {
  _layout: {
    default: () => (
      <MotionProvider>
        <ConfirmDialogProvider>
          <RootStack />
        </ConfirmDialogProvider>
      </MotionProvider>
    ),
    unstable_settings: { anchor: '(root)' },
  },
  'sign-in': page,
  '(root)/_layout': { default: () => <Stack />, unstable_settings: { anchor: '(tabs)' } },
  '(root)/(tabs)/_layout': () => <Tabs />,
  '(root)/(tabs)/home': page,
  '(root)/(tabs)/library': page,
  '(root)/confirm': AuthCallbackScreen,
  '(root)/episodes/[id]': page,
  '(root)/upload': UnsavedPage,
};

let app: ReturnType<typeof renderRouter>;
async function open(...path: string[]) {
  app = renderRouter(routes, { initialUrl: path[0] });
  await act(async () => {});
  for (const href of path.slice(1)) await act(async () => router.push(toAppHref(href)));
}

beforeEach(() => {
  mockCompleted.length = 0;
});

test.each([
  ['signed-in', ['/confirm?token_hash=a'], '/home'],
  ['signed-in', ['/library', '/confirm?code=b'], '/home'],
  ['confirmed', ['/confirm?token_hash=a'], '/sign-in'],
  ['confirmed', ['/library', '/confirm?token_hash=a'], '/sign-in'],
])('a link that ends %s (%j) leads to %s', async (outcome, path, end) => {
  mockEnd = async () => outcome;
  await open(...path);
  expect(app.getPathname()).toBe(end);
});

test.each([
  ['Sign in', '/home'],
  ['Cancel', '/library'],
])('a link of another account asks; "%s" leads to %s', async (answer, end) => {
  mockEnd = async (mayReplace) => ((await mayReplace('theo@example.com')) ? 'signed-in' : 'declined');
  await open('/library', '/confirm?token_hash=a');
  expect(screen.getByText(/theo@/)).toBeVisible();
  await act(async () => void fireEvent.press(screen.getByText(answer)));
  expect(app.getPathname()).toBe(end);
});

test.each(['signed-in', 'confirmed'])(
  'a link that ends %s leaves no empty page above unsaved work',
  async (outcome) => {
    mockEnd = async () => outcome;
    await open('/home', '/upload', '/confirm?token_hash=a');
    await act(async () => void fireEvent.press(screen.getByText('Cancel')));
    if (outcome === 'confirmed') await act(async () => router.back()); // from the sign-in
    expect(app.getPathname()).toBe('/upload');
  },
);

test.each(['signed-in', 'confirmed'])('a page that opened above a link that ends %s stays open', async (outcome) => {
  let succeed = () => {};
  mockEnd = () => new Promise((resolve) => (succeed = () => resolve(outcome)));
  await open('/library', '/confirm?token_hash=a');
  await act(async () => router.push('/episodes/42')); // the episode of a notification that was tapped while signed out
  await act(async () => succeed());
  expect(app.getPathname()).toBe('/episodes/42');
  await act(async () => router.back());
  expect(app.getPathname()).toBe('/library');
});

test('the same link again is not completed twice, and does not hide a failure', async () => {
  let fail = () => {};
  mockEnd = () => new Promise((_, reject) => (fail = () => reject(new Error('expired'))));
  await open('/confirm?token_hash=a&type=%20signup%20');
  await act(async () => mockReceive('ai.sonivex.beta://confirm?token_hash=a'));
  await act(async () => fail());
  expect(await screen.findByText(/could not complete this sign-in link/)).toBeVisible();
  expect(mockCompleted).toEqual(['token_hash=a&type=signup']);

  mockEnd = async () => 'signed-in';
  await act(async () => void fireEvent.press(screen.getByText('Try again')));
  expect(app.getPathname()).toBe('/home');
  expect(mockCompleted).toHaveLength(2);
});

test('without a link the page shows an error, and leads back to the sign-in', async () => {
  await open('/library', '/confirm?type=signup');
  await act(async () => void fireEvent.press(screen.getByText('Back')));
  expect(app.getPathname()).toBe('/sign-in');
  expect(mockCompleted).toEqual([]);
});
