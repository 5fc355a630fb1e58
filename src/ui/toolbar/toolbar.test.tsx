import { fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { Dimensions } from 'react-native';
import { renderInApp } from '../../../test/renderInApp';
import { AppText } from '../AppText';
import { LibrarySelect } from './LibrarySelect';
import { getSearchWidth, getToolbarHeight, LibraryToolbar } from './LibraryToolbar';
import { ToolbarSegmentedControl } from './ToolbarSegmentedControl';

function Toolbar({ onSearch }: { onSearch: (query: string) => void }) {
  const [search, setSearch] = useState('tides');
  return (
    <LibraryToolbar
      category={<AppText>Uploads</AppText>}
      onSearch={(query) => {
        onSearch(query);
        setSearch(query);
      }}
      placeholder="Search uploads"
      search={search}
    />
  );
}

const typeQuery = (text: string) => fireEvent.changeText(screen.getByPlaceholderText('Search uploads'), text);

test('a query counts once it is confirmed, without the blanks around it', async () => {
  const onSearch = jest.fn();
  await renderInApp(<Toolbar onSearch={onSearch} />);
  fireEvent.press(screen.getByLabelText('Search uploads: tides'));
  typeQuery('moon');
  fireEvent.press(screen.getByLabelText('Cancel'));
  expect(onSearch).not.toHaveBeenCalled();

  fireEvent.press(screen.getByLabelText('Search uploads: tides'));
  expect(screen.getByDisplayValue('tides')).toBeTruthy();
  typeQuery(' harbour ');
  fireEvent.press(screen.getByLabelText('Confirm'));
  expect(onSearch).toHaveBeenLastCalledWith('harbour');

  fireEvent.press(screen.getByLabelText('Search uploads: harbour'));
  typeQuery('   ');
  fireEvent(screen.getByPlaceholderText('Search uploads'), 'submitEditing');
  expect(onSearch).toHaveBeenLastCalledWith('');
  expect(screen.getByLabelText('Search uploads')).toBeTruthy();
});

test.each([
  [1, 46],
  [1.2, 47],
  [2, 66],
])('at text size %d the toolbar is %i high', (fontScale, height) => {
  expect(getToolbarHeight(fontScale)).toBe(height);
});

test.each([
  [699, 1.8, '', 'Filter: Ready (0)'],
  [700, 1.8, '', 'Ready, 0'],
  [699, 1.79, '', 'Ready, 0'],
  [390, 1, 'tides', 'Ready, 0'],
  [360, 1, 'tides', 'Filter: Ready (0)'],
])('in a window %i wide at text size %d, searched for "%s", it says "%s"', async (width, fontScale, search, name) => {
  jest.spyOn(Dimensions, 'get').mockReturnValue({ fontScale, height: 844, scale: 1, width });
  const options = [
    { value: 'All', label: 'All', count: null },
    { value: 'Ready', label: 'Ready', count: 0 },
  ];
  const searchWidth = getSearchWidth(search, 2);
  const filter = { accessibilityLabel: 'Filter', onChange: jest.fn(), options, searchWidth, value: 'Ready' };
  await renderInApp(<ToolbarSegmentedControl {...filter} />);
  expect(screen.getByLabelText(name)).toBeTruthy();
});

test('a select names each run of options, and says a value that is none of them', async () => {
  const options = ['A', 'A', 'B', 'A'].map((group, index) => ({ group, label: `Tab ${index}`, value: `${index}` }));
  await renderInApp(<LibrarySelect onChange={jest.fn()} options={options} title="Episodes" value="Hidden" />);
  fireEvent.press(screen.getByLabelText('Episodes: Hidden'));
  expect((await screen.findAllByRole('header')).map(({ props }) => props.children)).toEqual([
    'Episodes',
    'A',
    'B',
    'A',
  ]);
});
