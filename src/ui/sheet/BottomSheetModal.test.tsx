import { act, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, Dimensions, StyleSheet, Text, View } from 'react-native';
import type { ReactNode } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { renderInApp } from '../../../test/renderInApp';
import { BottomSheetFooter, BottomSheetScrollView } from './BottomSheetBody';
import { BottomSheetModal, type BottomSheetModalProps } from './BottomSheetModal';
import { BottomSheetStack } from './BottomSheetStack';
import type { NativeSheetProps } from './NativeSheet';

/** A phone's sheet that the test controls. */
const mockPhone = {
  props: null as unknown as NativeSheetProps,
  requests: [] as string[],
  answer: { present: async () => {}, dismiss: async () => true },
};

jest.mock('./NativeSheet', () => {
  const { createElement, Fragment, useImperativeHandle } = jest.requireActual<typeof import('react')>('react');
  function NativeSheet(props: NativeSheetProps) {
    mockPhone.props = props;
    useImperativeHandle(props.ref, () => ({
      present: () => {
        mockPhone.requests.push('present');
        return mockPhone.answer.present();
      },
      dismiss: () => {
        mockPhone.requests.push('dismiss');
        return mockPhone.answer.dismiss();
      },
    }));
    return createElement(Fragment, null, props.children, props.footer);
  }
  return { NativeSheet };
});

let told: string[];
const tell = (event: string) => () => void told.push(event);

const setWindow = (width: number) =>
  jest.spyOn(Dimensions, 'get').mockReturnValue({ width, height: 844, scale: 1, fontScale: 1 });

beforeEach(() => {
  setWindow(390);
  told = [];
  mockPhone.requests = [];
  mockPhone.answer = { present: async () => {}, dismiss: async () => true };
});

const sheet = (props: Partial<BottomSheetModalProps> = {}, content: ReactNode = <Text>Content</Text>) => (
  <BottomSheetModal onClose={tell('close')} onClosed={tell('closed')} testID="sheet" visible {...props}>
    {content}
  </BottomSheetModal>
);
const willDismiss = () => act(async () => mockPhone.props.onWillDismiss());
const didDismiss = () => act(async () => mockPhone.props.onDidDismiss());
const isContentShown = () => screen.queryByText('Content') !== null;

async function renderOpened(props = {}) {
  const view = await renderInApp(sheet({ visible: false }));
  expect(isContentShown()).toBe(false);
  view.rerender(sheet(props));
  expect(isContentShown()).toBe(true);
  return view;
}

test('dragged down by the user, it calls onClose once and onClosed once', async () => {
  const { rerender } = await renderOpened();
  await willDismiss();
  expect(told).toEqual(['close']);
  rerender(sheet({ visible: false }));
  await didDismiss();
  expect(told).toEqual(['close', 'closed']);
  expect(mockPhone.requests).toEqual([]);
  expect(isContentShown()).toBe(false);
});

test('closed by its owner, it does not call onClose', async () => {
  const { rerender } = await renderOpened();
  rerender(sheet({ visible: false }));
  await willDismiss();
  await didDismiss();
  expect(mockPhone.requests).toEqual(['dismiss']);
  expect(told).toEqual(['closed']);
});

test('closed before it was visible, it still calls onClosed', async () => {
  mockPhone.answer.dismiss = async () => false;
  const { rerender } = await renderOpened();
  rerender(sheet({ visible: false }));
  await act(async () => {});
  expect(told).toEqual(['closed']);
  expect(isContentShown()).toBe(false);
});

test('reopened while it closes, it finishes closing and then opens again', async () => {
  const { rerender } = await renderOpened();
  rerender(sheet({ visible: false }));
  await willDismiss();
  rerender(sheet());
  await didDismiss();
  expect(told).toEqual(['closed']);
  expect(mockPhone.requests).toEqual(['dismiss', 'present', 'present']);
  expect(isContentShown()).toBe(true);
});

test('if the owner ignores onClose, the sheet opens again', async () => {
  await renderOpened();
  await willDismiss();
  await didDismiss();
  expect(told).toEqual(['close', 'closed']);
  expect(mockPhone.requests).toEqual(['present']);
  expect(isContentShown()).toBe(true);
});

test('a sheet that cannot open closes for its owner, and tries again only when asked anew', async () => {
  const { rerender } = await renderOpened();
  rerender(sheet({ visible: false }));
  await didDismiss();
  told = [];
  mockPhone.requests = [];
  mockPhone.answer.present = () => Promise.reject(new Error('no window'));
  rerender(sheet());
  await act(async () => {});
  expect(told).toEqual(['close', 'closed']);
  rerender(sheet());
  expect(mockPhone.requests).toEqual(['present']);
  rerender(sheet({ visible: false }));
  rerender(sheet());
  expect(mockPhone.requests).toEqual(['present', 'present']);
  await act(async () => {});
});

test('a sheet opens for the first time without a request; one that leaves with its screen is dismissed', async () => {
  const { unmount } = await renderInApp(sheet());
  expect(mockPhone.props.startsPresented).toBe(true);
  unmount();
  await act(async () => {});
  expect(mockPhone.requests).toEqual(['dismiss']);
  expect(told).toEqual([]);
});

test.each([
  [{ onBack: () => told.push('back') }, 'back'],
  [{ dismissible: false }, 'close'],
])('a sheet that may not be swiped away passes the attempt on', async (props, expected) => {
  await renderOpened(props);
  expect(mockPhone.props.dismissible).toBe(false);
  act(() => mockPhone.props.onDismissAttempt());
  expect(told).toEqual([expected]);
});

test.each([
  [390, undefined, 658.32, undefined],
  [390, 900, 820, undefined],
  [699, undefined, 658.32, undefined],
  [800, undefined, 658.32, 680],
])(
  'in a window %i wide a sheet of %s points is at most %d high and %s wide',
  async (width, maxHeight, height, limit) => {
    setWindow(width);
    await renderInApp(sheet({ maxHeight, wideWidth: 'large' }));
    expect(mockPhone.props.maxContentHeight).toBeCloseTo(height);
    expect(mockPhone.props.maxContentWidth).toBe(limit);
  },
);

const paddingOf = (id: string) => StyleSheet.flatten(screen.getByTestId(id).props.style).paddingBottom;
const contentPadding = () =>
  StyleSheet.flatten(screen.getByTestId('scroll').props.contentContainerStyle)?.paddingBottom;

test.each([
  [390, 'in the sheet'],
  [800, 'in the sheet'],
  [390, 'in its footer slot'],
])('in a window %i wide, buttons %s stay above the navigation bar', async (width, place) => {
  setWindow(width);
  const footer = (
    <BottomSheetFooter key="footer" testID="footer">
      <View />
    </BottomSheetFooter>
  );
  const scroll = <BottomSheetScrollView key="scroll" testID="scroll" />;
  const isInSlot = place === 'in its footer slot';
  await renderInApp(sheet({ footer: isInSlot ? footer : undefined }, isInSlot ? scroll : [scroll, footer]));
  expect([paddingOf('footer'), contentPadding()]).toEqual([16 + 48, undefined]);
});

test.each([390, 800])('in a window %i wide, the pages of a sheet end above the navigation bar', async (width) => {
  setWindow(width);
  const renderPage = () => ({ content: <View />, testID: 'scroll', title: 'Edit list' });
  await renderInApp(<BottomSheetStack onClose={tell('close')} path={['form']} renderPage={renderPage} visible />);
  expect(contentPadding()).toBe(48);
});

test('a tall sheet ends above the keyboard', async () => {
  await renderInApp(sheet({ maxHeight: '92%' }));
  const heightLimit = () => StyleSheet.flatten(screen.getByTestId('sheet-sheet').props.style).maxHeight;
  expect(heightLimit()).toBeCloseTo(776.48);
  const endCoordinates = { height: 300, screenX: 0, screenY: 496, width: 390 };
  act(() => void DeviceEventEmitter.emit('keyboardDidShow', { duration: 0, endCoordinates }));
  expect(heightLimit()).toBe(844 - 24 - 48 - 300);
  act(() => void DeviceEventEmitter.emit('keyboardDidHide'));
  expect(heightLimit()).toBeCloseTo(776.48);
});

test('the bottom inset is added once: by the footer, else by the scroll body, else by the sheet', async () => {
  const scroll = <BottomSheetScrollView key="scroll" testID="scroll" />;
  const footer = (
    <BottomSheetFooter key="footer" testID="footer">
      <View />
    </BottomSheetFooter>
  );
  const { rerender } = await renderInApp(sheet({}, [scroll, footer]));
  expect([paddingOf('sheet-sheet'), contentPadding(), paddingOf('footer')]).toEqual([0, undefined, 16 + 48]);
  rerender(sheet({}, scroll));
  expect([paddingOf('sheet-sheet'), contentPadding()]).toEqual([0, 48]);
  rerender(sheet());
  expect(paddingOf('sheet-sheet')).toBe(48);
});

test('content that adds the inset itself can read it, and so can a sheet opened from inside', async () => {
  function Probe() {
    return <Text testID="told">{useSafeAreaInsets().bottom}</Text>;
  }
  await renderInApp(
    sheet(
      { bottomSafeArea: false },
      <>
        <Probe />
        <BottomSheetModal onClose={tell('inner')} testID="inner" visible />
      </>,
    ),
  );
  expect(screen.getByTestId('told')).toHaveTextContent('48');
  expect([paddingOf('sheet-sheet'), paddingOf('inner-sheet')]).toEqual([0, 48]);
});
