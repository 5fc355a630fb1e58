/*
 * Tests the sheet through the button that opens it, as a user would reach it: open, press a row or
 * close, and see what has run. The last test covers the group that draws the rows and their
 * corners.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import BookmarkIcon from 'lucide-react-native/icons/bookmark';
import { Text } from 'react-native';
import { renderInApp } from '../../../test/renderInApp';
import { ButtonGroup } from './ButtonGroup';
import { MoreActions } from './MoreActions';

const action = (label: string, onPress = jest.fn(), more = {}) => ({ icon: BookmarkIcon, label, onPress, ...more });
/**
 * The asynchronous `act` lets the updates that follow the press settle before the test goes on.
 */
const open = () => act(async () => void fireEvent.press(screen.getByRole('button', { name: 'More actions' })));

test('only the first chosen action runs, once the sheet has closed', async () => {
  const calls: string[] = [];
  const choose = (name: string) => () =>
    void calls.push(`${name}, sheet ${screen.queryByText('Save') ? 'open' : 'gone'}`);
  await renderInApp(
    <MoreActions groups={[[action('Save', jest.fn(choose('save'))), action('Share', jest.fn(choose('share')))]]} />,
  );
  await open();
  const [save, share] = [screen.getByText('Save'), screen.getByText('Share')];
  // Both presses fall into one `act`, so the second comes before the sheet has gone. Nothing may
  // have run at that point, because a choice waits for the sheet to report that it has closed.
  await act(async () => {
    fireEvent.press(save);
    fireEvent.press(share);
    expect(calls).toEqual([]);
  });
  expect(calls).toHaveLength(1);
  expect(calls[0]).toMatch(/^save/);
});

test('closed without a choice it runs nothing', async () => {
  const save = jest.fn();
  await renderInApp(<MoreActions groups={[[action('Save', save)]]} />);
  await open();
  // Closing this way reaches the same callback as a choice does, but with no action noted.
  await act(async () => void fireEvent.press(screen.getByRole('button', { name: 'Close' })));
  expect(screen.queryByText('Save')).toBeNull();
  expect(save).not.toHaveBeenCalled();
});

test('a menu without actions has no button', async () => {
  // Groups without actions count as no actions at all.
  await renderInApp(<MoreActions groups={[[], []]} />);
  expect(screen.queryByRole('button')).toBeNull();
});

test('a destructive action is never drawn as the current choice; a disabled one says so', async () => {
  // Active and destructive at once: the destructive look has to win.
  const remove = action('Remove', jest.fn(), { active: true, destructive: true });
  await renderInApp(<MoreActions groups={[[remove, action('Save', jest.fn(), { disabled: true })]]} />);
  await open();
  expect(screen.queryByTestId('more-action-active-bar')).toBeNull();
  expect(screen.getByRole('button', { name: 'Save' })).toBeDisabled();
});

test('a group ignores empty children', async () => {
  function Rows() {
    // Leaves `false` as the first child. If it counted as a row, the first text would lose its
    // round top corners.
    const [isShown] = useState(false);
    return (
      <ButtonGroup>
        {isShown && <Text>hidden</Text>}
        <Text>first</Text>
        {null}
        <Text>last</Text>
      </ButtonGroup>
    );
  }
  await renderInApp(<Rows />);
  // Two steps up from the text is the frame that the group puts around its row.
  const frame = (text: string) => screen.getByText(text).parent!.parent!;
  expect(frame('first')).toHaveStyle({ borderBottomLeftRadius: 4, borderTopLeftRadius: 16 });
  expect(frame('last')).toHaveStyle({ borderBottomLeftRadius: 16, borderTopLeftRadius: 4 });
});
