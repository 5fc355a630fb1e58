// What an Android sheet's last row gets of the navigation bar's height. The phone's sheet always reaches the window's lower edge.
import { screen } from '@testing-library/react-native';
import { Dimensions, StyleSheet, View } from 'react-native';
import { renderInApp } from '../../../test/renderInApp';
import { BottomSheetFooter, BottomSheetScrollView } from './BottomSheetBody';
import { BottomSheetModal } from './BottomSheetModal';
import type { NativeSheetProps } from './NativeSheet';

jest.mock('./NativeSheet', () => {
  const { View: Box } = jest.requireActual('react-native');
  const NativeSheet = (props: NativeSheetProps) => (
    <Box>
      {props.children}
      {props.footer}
    </Box>
  );
  return { NativeSheet, AboveSheets: ({ children }: any) => children };
});
const paddingOf = (id: string) => {
  const { padding, paddingBottom } = StyleSheet.flatten(screen.getByTestId(id).props.style);
  return paddingBottom ?? padding;
};
const footer = (
  <BottomSheetFooter testID="footer">
    <View />
  </BottomSheetFooter>
);
const setWindow = (width: number) =>
  jest.spyOn(Dimensions, 'get').mockReturnValue({ width, height: 844, scale: 1, fontScale: 1 });

test('phone: a footer in the footer slot (the announcement) keeps clear of the navigation bar', async () => {
  setWindow(390);
  await renderInApp(
    <BottomSheetModal footer={footer} onClose={() => {}} visible>
      <BottomSheetScrollView />
    </BottomSheetModal>,
  );
  expect(paddingOf('footer')).toBe(16 + 48);
});

test('tablet: a footer inside the sheet keeps clear of the navigation bar', async () => {
  setWindow(800);
  await renderInApp(
    <BottomSheetModal onClose={() => {}} visible>
      <BottomSheetScrollView />
      {footer}
    </BottomSheetModal>,
  );
  expect(paddingOf('footer')).toBe(16 + 48);
});
