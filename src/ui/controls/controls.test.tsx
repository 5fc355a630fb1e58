import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { useState } from 'react';
import { Dimensions } from 'react-native';
import { renderInApp } from '../../../test/renderInApp';
import { createColors } from '../theme';
import { YouModalContext, type YouModalController } from '../youModal';
import { AppSwitch } from './AppSwitch';
import { OptionSelect } from './OptionSelect';
import { getPanelPlace } from './panelPlace';
import { SearchField } from './SearchField';
import { SegmentedControl } from './SegmentedControl';
import { getStatusPillColors, type StatusPillTone } from './statusPillColors';

const options = [
  { label: 'English', value: 'en' },
  { label: 'Japanese', value: 'ja' },
];

test('a switch asks its owner and moves only when the owner does', async () => {
  const onValueChange = jest.fn();
  await renderInApp(<AppSwitch accessibilityLabel="Transcript" onValueChange={onValueChange} value />);
  const control = screen.getByRole('switch', { name: 'Transcript' });
  fireEvent.press(control);
  expect(onValueChange).toHaveBeenCalledWith(false);
  expect(control).toBeChecked();
});

test.each([
  [699, 1.8, 'column'],
  [700, 1.8, 'row'],
  [699, 1.79, 'row'],
])('in a window %i wide at text size %d segments stand in a %s', async (width, fontScale, direction) => {
  jest.spyOn(Dimensions, 'get').mockReturnValue({ fontScale, height: 844, scale: 1, width });
  await renderInApp(
    <SegmentedControl accessibilityLabel="Language" onChange={jest.fn()} options={options} value="en" />,
  );
  expect(screen.getByLabelText('Language')).toHaveStyle({ flexDirection: direction as 'row' });
});

test('a segment with a count says both, and answers also when it is selected', async () => {
  const onChange = jest.fn();
  await renderInApp(
    <SegmentedControl onChange={onChange} options={[{ ...options[0]!, badge: '12' }, options[1]!]} value="en" />,
  );
  fireEvent.press(screen.getByRole('tab', { name: 'English, 12', selected: true }));
  expect(onChange).toHaveBeenCalledWith('en');
});

test.each([
  ['en', 'English'],
  ['', 'Language'],
  ['xx', 'xx'],
])('a select of %j shows "%s"', async (value, label) => {
  await renderInApp(
    <OptionSelect onChange={jest.fn()} options={options} presentation="sheet" title="Language" value={value} />,
  );
  expect(screen.getByRole('button')).toHaveTextContent(label);
});

test.each(['sheet', 'popover'] as const)(
  'a choice in the %s reaches the owner and closes the list',
  async (presentation) => {
    function Setting() {
      const [value, setValue] = useState('en');
      return (
        <OptionSelect
          onChange={setValue}
          options={options}
          presentation={presentation}
          title="Language"
          value={value}
        />
      );
    }
    await renderInApp(<Setting />);
    fireEvent.press(screen.getByRole('button'));
    await act(async () => void fireEvent.press(screen.getByRole('radio', { name: 'Japanese' })));
    await waitFor(() => expect(screen.queryByRole('radio')).toBeNull());
    expect(screen.getByRole('button')).toHaveTextContent('Japanese');
  },
);

test('inside the You modal a select opens a page of the modal', async () => {
  const push = jest.fn();
  await renderInApp(
    <YouModalContext value={{ push } as unknown as YouModalController}>
      <OptionSelect onChange={jest.fn()} options={options} presentation="sheet" title="Language" value="en" />
    </YouModalContext>,
  );
  fireEvent.press(screen.getByRole('button'));
  expect(push).toHaveBeenCalledWith(expect.objectContaining({ kind: 'option-picker', title: 'Language', value: 'en' }));
  expect(screen.queryByRole('radio')).toBeNull();
});

test('a search field offers to clear what it holds, and only then', async () => {
  const onChangeText = jest.fn();
  const { rerender } = await renderInApp(<SearchField onChangeText={onChangeText} value="" />);
  expect(screen.queryByRole('button', { name: 'Clear search' })).toBeNull();
  rerender(<SearchField onChangeText={onChangeText} value="t" />);
  fireEvent.press(screen.getByRole('button', { name: 'Clear search' }));
  expect(onChangeText.mock.calls).toEqual([['']]);
});

const window = { width: 390, height: 844 };
const insets = { top: 24, right: 0, bottom: 48, left: 0 };
const trigger = { height: 48, width: 120, x: 16, y: 200 };
test.each([
  ['below its trigger', trigger, 300, { left: 16, maxHeight: 300, top: 256 }],
  ['above it, where there is more room', { ...trigger, y: 700 }, 300, { left: 16, maxHeight: 300, top: 392 }],
  ['as high as the room below', { ...trigger, y: 380 }, 420, { left: 16, maxHeight: 352, top: 436 }],
  ['inside the window', { ...trigger, x: 250 }, 300, { left: 142, maxHeight: 300, top: 256 }],
])('a panel opens %s', (_where, place, height, expected) => {
  expect(getPanelPlace(place, { height, width: 240 }, window, insets)).toEqual(expected);
});

test('a danger pill takes the theme in the light and its own colours in the dark', () => {
  const [light, dark] = [createColors(false), createColors(true)];
  expect(getStatusPillColors('danger', false, light).text).toBe(light.danger);
  expect(getStatusPillColors('danger', true, dark).text).toBe('#FCA5A5');
  expect(getStatusPillColors('other' as StatusPillTone, true, dark).text).toBe(dark.muted);
});
