import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import type { ReactTestInstance } from 'react-test-renderer';
import { renderInApp } from '../../../test/renderInApp';
import { AppText } from '../AppText';
import type { ListPlace } from './listPlace';
import { PagedList, type PagedListProps } from './PagedList';

// Every row is 100 high in tests, and the window 900.
const episodes = Array.from({ length: 60 }, (_, index) => `Episode ${index}`);
const refetch = jest.fn(() => Promise.resolve());
const loadMore = jest.fn();
afterEach(() => jest.clearAllMocks());

const read = { isPending: false, isError: false, hasMore: true, isLoadingMore: false, loadMore, refetch };
const list = (props: Partial<PagedListProps<string>> = {}) => (
  <PagedList
    empty={<AppText>Nothing here</AppText>}
    getKey={String}
    pages={read}
    placeholder={<AppText>Loading</AppText>}
    renderItem={({ item }) => <AppText>{item}</AppText>}
    rows={episodes}
    testID="list"
    {...props}
  />
);
const scrollTo = (y: number) =>
  fireEvent.scroll(screen.getByTestId('list'), {
    nativeEvent: {
      contentOffset: { x: 0, y },
      contentSize: { height: 6000, width: 400 },
      layoutMeasurement: { height: 900, width: 400 },
    },
  });

test.each([
  ['loading', { isPending: true }, 'Loading'],
  ['failed', { isError: true }, 'Sonivex could not load this right now.'],
  ['empty', {}, 'Nothing here'],
])('%s: the list says so', async (_, state, text) => {
  await renderInApp(list({ pages: { ...read, hasMore: false, ...state }, rows: [] }));
  const shown = ['Loading', 'Sonivex could not load this right now.', 'Nothing here'].filter((each) =>
    screen.queryByText(each),
  );
  expect(shown).toEqual([text]);
});

test('the end in sight calls for one page, not for all that a filter leaves empty', async () => {
  const view = await renderInApp(list({ rows: episodes.slice(0, 4) }));
  await waitFor(() => expect(loadMore).toHaveBeenCalledTimes(1));
  view.rerender(list({ rows: episodes.slice(0, 4) }));
  view.rerender(list({ rows: episodes.slice(0, 5) }));
  await act(async () => {});
  expect(loadMore).toHaveBeenCalledTimes(1);
});

test('while a filter hides all rows, the list reads on before it says that there are none', async () => {
  const hiding = (pageCount: number) => list({ pages: { ...read, pageCount }, rows: [] });
  const view = await renderInApp(hiding(1));
  expect(loadMore).toHaveBeenCalledTimes(1);
  expect(screen.getByText('Loading')).toBeTruthy();
  expect(screen.queryByText('Nothing here')).toBeNull();

  view.rerender(hiding(15));
  expect(screen.getByText('Nothing here')).toBeTruthy();
  expect(screen.getByText('Load more')).toBeTruthy();
});

test('a row may report its size after it has left the list', async () => {
  const view = await renderInApp(list());
  let row: ReactTestInstance | null = await screen.findByText('Episode 5');
  while (row && !row.props.onLayout) row = row.parent;
  const report = row!.props.onLayout;
  view.rerender(list({ rows: episodes.slice(0, 2) }));
  await waitFor(() => expect(screen.queryByText('Episode 5')).toBeNull());
  await act(async () => report({ nativeEvent: { layout: { height: 50, width: 400 } } }));
});

test('a list returns to the row where it was left, also when others stand above it by now', async () => {
  let place: ListPlace | null = null;
  const memory = { read: () => place, keep: (next: ListPlace | null) => (place = next) };
  const view = await renderInApp(list({ memory }));
  await screen.findByText('Episode 0');
  scrollTo(2030);
  await screen.findByText('Episode 25');
  view.rerender(<AppText>Elsewhere</AppText>);
  expect(place).toMatchObject({ offset: 2030, rowKey: 'Episode 20', shift: 30 });

  view.rerender(list({ memory, rows: ['New 1', 'New 2', ...episodes] }));
  await screen.findByText('Episode 20');
  expect(screen.queryByText('New 1')).toBeNull();
});

test('rows that were scrolled stay in place when the header above them grows', async () => {
  const onScrollOffset = jest.fn();
  const view = await renderInApp(list({ onScrollOffset, topInset: 160 }));
  await screen.findByText('Episode 0');
  view.rerender(list({ onScrollOffset, topInset: 180 }));
  expect(onScrollOffset).not.toHaveBeenCalled();

  scrollTo(300);
  view.rerender(list({ onScrollOffset, topInset: 218 }));
  await waitFor(() => expect(onScrollOffset).toHaveBeenLastCalledWith(338));
});

test('below a header that begins collapsed, the list opens at its start and keeps to it', async () => {
  const onScrollOffset = jest.fn();
  const view = await renderInApp(list({ onScrollOffset, startOffset: 300, topInset: 400 }));
  await screen.findByText('Episode 0');
  expect(screen.getByTestId('list').props.contentOffset).toEqual({ x: 0, y: 300 });

  const steps = [
    [300, 420], // the toolbar grows
    [340, 460], // the header grows
  ] as const;
  for (const [startOffset, topInset] of steps) {
    view.rerender(list({ onScrollOffset, startOffset, topInset }));
    await waitFor(() => expect(onScrollOffset).toHaveBeenLastCalledWith(startOffset));
  }
});
