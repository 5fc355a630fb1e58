import { act, screen, within } from '@testing-library/react-native';
import { useEffect } from 'react';
import { AccessibilityInfo, Platform, StyleSheet, View } from 'react-native';
import { renderInApp } from '../../../test/renderInApp';
import { ToastOutlet, ToastPlacement, useToastPlacement } from './ToastPlacement';
import { getToastDuration, ToastProvider, useCopiedToast, useToast } from './ToastProvider';

let show: (message: string) => void;
let showCopied: (message: string) => void;
function Screen() {
  const [toast, copiedToast] = [useToast(), useCopiedToast()];
  useEffect(() => {
    show = toast;
    showCopied = copiedToast;
  }, [toast, copiedToast]);
  return null;
}

function Sheet({ name, isOpen = true }: { name: string; isOpen?: boolean }) {
  const placementId = useToastPlacement({ enabled: isOpen, inline: true });
  return (
    <View testID={name}>
      <ToastOutlet placementId={placementId} />
    </View>
  );
}

const app = (sheets: React.ReactNode = null, shellBars = 0) => (
  <ToastProvider>
    <Screen />
    <ToastPlacement bottom={shellBars} />
    {sheets}
  </ToastProvider>
);
const pass = (ms: number) => act(() => void jest.advanceTimersByTime(ms));
const isIn = (place: string) => within(screen.getByTestId(place)).queryByTestId('toast', hidden) !== null;
const hidden = { includeHiddenElements: true };
const toast = () => screen.queryByTestId('toast', hidden);

async function renderApp(element = app()) {
  const view = await renderInApp(element);
  jest.useFakeTimers();
  return view;
}
afterEach(() => jest.useRealTimers());

test.each([
  ['', 2500],
  ['x'.repeat(41), 2500],
  ['x'.repeat(42), 2520],
  ['x'.repeat(120), 6000],
])('a message stays as long as it takes to read', (message, duration) => {
  expect(getToastDuration(message)).toBe(duration);
});

test('a toast is spoken once, stays its time, fades and goes', async () => {
  const speak = jest.spyOn(AccessibilityInfo, 'announceForAccessibility').mockImplementation(() => {});
  await renderApp();
  act(() => show('Copied'));
  expect(speak.mock.calls).toEqual([['Copied']]);
  pass(2500);
  pass(199);
  expect(toast()).not.toBeNull();
  pass(1);
  expect(toast()).toBeNull();
  expect(speak).toHaveBeenCalledTimes(1);
});

test('a new toast takes the place of the old one and has its own full time', async () => {
  await renderApp();
  act(() => show('First'));
  pass(2000);
  act(() => show('Second'));
  pass(2499);
  expect(screen.queryByText('First', hidden)).toBeNull();
  expect(screen.getByText('Second', hidden)).toBeTruthy();
  pass(1);
  pass(200);
  expect(toast()).toBeNull();
});

test('a toast moves into the newest sheet and back, and keeps its remaining time', async () => {
  const { rerender } = await renderApp(app());
  act(() => show('Saved'));
  pass(1000);
  rerender(app(<Sheet name="lower" />));
  expect(isIn('lower')).toBe(true);
  rerender(app([<Sheet key="1" name="lower" />, <Sheet key="2" name="upper" />]));
  expect([isIn('lower'), isIn('upper')]).toEqual([false, true]);
  rerender(app([<Sheet key="1" name="lower" />, <Sheet isOpen={false} key="2" name="upper" />]));
  expect([isIn('lower'), isIn('upper')]).toEqual([true, false]);
  rerender(app());
  expect(toast()).not.toBeNull();
  pass(1500);
  pass(200);
  expect(toast()).toBeNull();
});

test('the toast sits above the bars of the shell, whose height does not put it before an open sheet', async () => {
  const { rerender } = await renderApp(app(null, 120));
  act(() => show('Saved'));
  expect(StyleSheet.flatten(toast()!.props.style).bottom).toBe(48 + 120 + 8);
  const sheet = <Sheet name="sheet" />;
  rerender(app(sheet, 120));
  rerender(app(sheet, 60));
  expect(isIn('sheet')).toBe(true);
});

test.each([
  [32, 1],
  [33, 0],
])('on Android level %i a copy is confirmed %i times by the app', async (version, shown) => {
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(version);
  await renderApp();
  act(() => showCopied('Copied'));
  expect(screen.queryAllByTestId('toast', hidden)).toHaveLength(shown);
});
