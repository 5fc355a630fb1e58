/*
 * Drags rendered rows with simulated pan events and reads their animated style to see where they
 * come to rest. `rows` builds the tree, `drag` feeds the gesture found by test id, and `offset`
 * reads the resulting `translateX`. Springs and promises settle later, so the tests wait for an
 * offset after a drag; it is read at once where a row has been replaced or reused for another
 * item, since no animation leads there.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import BookmarkIcon from 'lucide-react-native/icons/bookmark';
import { Text, View } from 'react-native';
import { State, type PanGesture } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';
import { getAnimatedStyle } from 'react-native-reanimated';
import { renderInApp } from '../../../test/renderInApp';
import { AppPressable } from '../AppPressable';
import { ConfirmDialogProvider } from '../dialogs/ConfirmDialogProvider';
import { SwipeableRow, type SwipeRowAction } from './SwipeableRow';
import { useSwipeRowAccessibility } from './swipeRowAccessibility';

/**
 * `more` is spread last, so a test can override a default or add `confirm`, `removesRow` or
 * `errorMessage`.
 */
const action = (onPress: SwipeRowAction['onPress'], more: Partial<SwipeRowAction> = {}): SwipeRowAction => ({
  icon: BookmarkIcon,
  label: 'Remove',
  onPress,
  tone: 'danger',
  ...more,
});

/**
 * Spreads the hook's result as real row content does, so the row's actions end up on this
 * pressable.
 */
function Content({ name }: { name: string }) {
  return (
    <AppPressable {...useSwipeRowAccessibility()} testID={`content-${name}`}>
      <Text>{name}</Text>
    </AppPressable>
  );
}

/**
 * Each key serves as item id, React key and test id, which is where names like `first-cover` come
 * from. The actions are trailing ones, so the drags go left, with negative numbers.
 */
const rows = (actions: Record<string, SwipeRowAction>) => (
  <ConfirmDialogProvider>
    {Object.entries(actions).map(([name, trailing]) => (
      <SwipeableRow itemId={name} key={name} testID={name} trailing={trailing}>
        <Content name={name} />
      </SwipeableRow>
    ))}
    <View />
  </ConfirmDialogProvider>
);

/**
 * The transform is set on a wrapper around the content, so the walk climbs from the content until
 * it meets an animated style.
 */
function offset(name: string) {
  let node = screen.getByTestId(`content-${name}`);
  while (!('jestAnimatedStyle' in node.props)) node = node.parent!;
  return (getAnimatedStyle(node).transform as { translateX: number }[])[0]!.translateX;
}

/** Drags the row with a finger that stops before it is lifted. */
const drag = (name: string, by: number) =>
  act(async () =>
    fireGestureHandler<PanGesture>(getByGestureTestId(name), [
      { state: State.BEGAN, translationX: 0 },
      { state: State.ACTIVE, translationX: 0 },
      { translationX: by },
      { state: State.END, translationX: by, velocityX: 0 },
    ]),
  );

test('one row at a time stands open, and a tap on any row only closes it', async () => {
  await renderInApp(rows({ first: action(jest.fn()), second: action(jest.fn()) }));
  // Without speed, -60 is past half the action width (-44), so the row settles open at -88.
  await drag('first', -60);
  await waitFor(() => expect(offset('first')).toBe(-88));
  // Starting this drag claims the open place, which closes the first row before the second one
  // opens.
  await drag('second', -60);
  await waitFor(() => expect([offset('first'), offset('second')]).toEqual([0, -88]));
  // The cover lies over the first row although the second is the open one. It is hidden from
  // accessibility, so the query has to include hidden elements.
  fireEvent.press(screen.getByTestId('first-cover', { includeHiddenElements: true }));
  await waitFor(() => expect(offset('second')).toBe(0));
  expect(screen.queryByTestId('first-cover', { includeHiddenElements: true })).toBeNull();
});

test('a long drag runs the action; a second one, while it runs, only closes the row', async () => {
  // Keeps `onPress` pending until the test calls `finish`, so the first action is still running at
  // the second drag.
  let finish!: () => void;
  const onPress = jest.fn(() => new Promise<void>((resolve) => (finish = resolve)));
  await renderInApp(rows({ row: action(onPress) }));
  // -200 is beyond the smallest arming threshold, 2 * 88 = 176. Without `removesRow` the row
  // closes before `onPress` is awaited, so it is back at 0 while the promise is pending.
  await drag('row', -200);
  await waitFor(() => expect(offset('row')).toBe(0));
  await drag('row', -200);
  await waitFor(() => expect(offset('row')).toBe(0));
  expect(onPress).toHaveBeenCalledTimes(1);
  await act(async () => finish());
});

test('a declined question closes the row and nothing else happens', async () => {
  const onPress = jest.fn();
  // `removesRow` is set to show that the question comes first: after "No" the row does not slide
  // out either.
  await renderInApp(rows({ row: action(onPress, { confirm: async () => false, removesRow: true }) }));
  await drag('row', -200);
  await waitFor(() => expect(offset('row')).toBe(0));
  expect(onPress).not.toHaveBeenCalled();
});

test('a row whose removal fails comes back, and says why', async () => {
  const fail = () => Promise.reject(new Error('offline'));
  await renderInApp(rows({ row: action(fail, { errorMessage: 'Could not be removed.', removesRow: true }) }));
  // The row starts to slide out before the rejection arrives; the failure then brings it back and
  // shows `errorMessage` as the title.
  await drag('row', -200);
  expect(await screen.findByText('Could not be removed.')).toBeTruthy();
  await waitFor(() => expect(offset('row')).toBe(0));
});

test('a screen reader finds the actions on what is in the row', async () => {
  const onPress = jest.fn();
  await renderInApp(rows({ row: action(onPress) }));
  const content = screen.getByTestId('content-row');
  // There is no leading action, so the list holds one entry. Its name is what the row later maps
  // back to a direction.
  expect(content.props.accessibilityActions).toEqual([{ label: 'Remove', name: 'swipeTrailing' }]);
  await act(
    async () => void fireEvent(content, 'accessibilityAction', { nativeEvent: { actionName: 'swipeTrailing' } }),
  );
  expect(onPress).toHaveBeenCalledTimes(1);
});

test('a list may give an open row to another item, which then stands closed', async () => {
  const row = (itemId: string) => (
    <ConfirmDialogProvider>
      <SwipeableRow itemId={itemId} testID="row" trailing={action(jest.fn())}>
        <Content name="row" />
      </SwipeableRow>
      <View />
    </ConfirmDialogProvider>
  );
  const { rerender } = await renderInApp(row('first'));
  await drag('row', -60);
  await waitFor(() => expect(offset('row')).toBe(-88));
  // The row has moved, so the new item id changes its key and mounts a fresh one at 0. The old row
  // gives up the open place as it unmounts, which removes the cover.
  rerender(row('second'));
  expect(offset('row')).toBe(0);
  expect(screen.queryByTestId('row-cover', { includeHiddenElements: true })).toBeNull();
  // The second item never moved, so its row is reused here. The first item's open state was not
  // kept and does not return.
  rerender(row('first'));
  expect(offset('row')).toBe(0);
});
