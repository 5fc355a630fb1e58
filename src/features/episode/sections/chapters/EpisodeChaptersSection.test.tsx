import { fireEvent, screen } from '@testing-library/react-native';
import { parseEpisodeSummaryData } from '@/core/content/episodeSummary';
import { ReadEpisodeContext, type ReadEpisode } from '@/features/transcript/readEpisode';
import { renderInApp } from '../../../../../test/renderInApp';
import { EpisodeChaptersSection } from './EpisodeChaptersSection';

const content = parseEpisodeSummaryData({
  chapters: [
    { title: 'Low water', time: '0:00' },
    { title: 'High water', time: '30:00', summary: 'It comes back.' },
  ],
  highlights: [
    { content: ' Boats sit down. ', time: '29:59' },
    { content: ' ' },
    { content: 'The sea is a clock.', time: '30:00' },
    { content: 'Nobody knows when.' },
  ],
})!;
const translation = parseEpisodeSummaryData({
  chapters: [{ title: '썰물' }, { title: '밀물' }],
  highlights: [{ content: '배가 앉는다' }, {}, { content: '바다는 시계다' }],
})!;

test('listeners see the time of the player, and callers get that of the transcript', async () => {
  const [onLocate, onPlay, onShare] = [jest.fn(), jest.fn(), jest.fn()];
  // A minute of advertising comes before everything.
  const episode = { toPlayingTime: (seconds: number) => seconds + 60 } as ReadEpisode;
  await renderInApp(
    <ReadEpisodeContext value={episode}>
      <EpisodeChaptersSection {...{ content, onLocate, onPlay, onShare, translation }} />
    </ReadEpisodeContext>,
  );

  fireEvent.press(screen.getAllByLabelText('Play from 31:00')[0]!);
  expect(onPlay).toHaveBeenCalledWith(1800);
  fireEvent.press(screen.getAllByLabelText('Locate in transcript')[0]!);
  expect(onLocate).toHaveBeenCalledWith(0);
  const [first, , last] = screen.getAllByLabelText('Share highlight');
  fireEvent.press(first!);
  fireEvent.press(last!);
  expect(onShare.mock.calls).toEqual([
    ['Boats sit down.', 1799],
    ['Nobody knows when.', null],
  ]);
});

test('quotes stand with their chapter, those without a time below, or all by themselves', async () => {
  await renderInApp(<EpisodeChaptersSection content={content} onLocate={() => {}} translation={translation} />);
  /** Invisible marks keep Korean words whole. */
  const texts = () =>
    screen.getAllByText(/water$|\.$|물$|다$/).map(({ props }) => (props.children as string).replaceAll('\u2060', ''));
  screen.getByText('Chapters & quotes (2)');
  expect(texts()).toEqual([
    'Low water',
    '썰물',
    'Boats sit down.',
    '배가 앉는다',
    'High water',
    '밀물',
    'It comes back.',
    'The sea is a clock.',
    '바다는 시계다',
    'Nobody knows when.',
  ]);
  screen.getByText('More quotes');

  fireEvent.press(screen.getByTestId('episode-quotes-only'));
  screen.getByText('3 quotes');
  expect(screen.queryByText('Low water')).toBeNull();
  expect(texts()).toHaveLength(5);
  expect(screen.queryByLabelText(/^Play from/)).toBeNull();
});
