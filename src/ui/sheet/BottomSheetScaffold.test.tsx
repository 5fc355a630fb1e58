import { screen } from '@testing-library/react-native';
import { StyleSheet, View } from 'react-native';
import { renderInApp } from '../../../test/renderInApp';
import { BottomSheetFullBleed, BottomSheetScrollView, BottomSheetSection } from './BottomSheetBody';
import { BottomSheetScaffold } from './BottomSheetScaffold';
import { BottomSheetSideInsetsContext } from './sheetContext';

const topPadding = () => StyleSheet.flatten(screen.getByTestId('scroll').props.contentContainerStyle)?.paddingTop;

test('a leading scroll body takes the gap below the header into its content, fragments and gaps before it or not', async () => {
  const scroll = <BottomSheetScrollView contentContainerStyle={{ paddingTop: 24 }} testID="scroll" />;
  const { rerender } = await renderInApp(
    <BottomSheetScaffold title="Title">
      {null}
      <>
        {false}
        <>{scroll}</>
      </>
    </BottomSheetScaffold>,
  );
  expect(topPadding()).toBe(16);
  rerender(
    <BottomSheetScaffold edgeToEdge title="Title">
      {scroll}
    </BottomSheetScaffold>,
  );
  expect(topPadding()).toBe(24);
});

test('plain views and sections keep clear of a cut-out, full-bleed views do not', async () => {
  await renderInApp(
    <BottomSheetSideInsetsContext value={{ left: 28, right: 0 }}>
      <BottomSheetScaffold title="Title">
        <View testID="plain" />
        <BottomSheetSection testID="section" />
        <BottomSheetFullBleed testID="bleed" />
      </BottomSheetScaffold>
    </BottomSheetSideInsetsContext>,
  );
  const left = (id: string) => StyleSheet.flatten(screen.getByTestId(id).props.style)?.paddingLeft;
  expect(['plain', 'section', 'bleed'].map(left)).toEqual([28, 28, undefined]);
});
