import { act, fireEvent, screen } from '@testing-library/react-native';
import { i18n } from '@/locales/i18n';
import { usePlayerPresentationStore } from '@/playback/presentation/playerPresentation';
import { renderInApp } from '../../../../test/renderInApp';
import { buildEpisodePlaybackActions, buildEpisodeProcessingActions } from './episodeActions';
import { EpisodeCard, type EpisodeCardProps } from './EpisodeCard';

const basics = { seq: 42, title: 'Tides', meta: '5 Mar · 12 min', podcastName: 'Harbour Notes' };
const show = (props: Partial<EpisodeCardProps>) => renderInApp(<EpisodeCard {...basics} {...props} />);
const hear = () => screen.getByRole('button', { name: /^Tides/ }).props.accessibilityLabel as string;

const initialPlayer = usePlayerPresentationStore.getInitialState();
afterEach(() => act(() => usePlayerPresentationStore.setState(initialPlayer, true)));

test.each<[string, Partial<EpisodeCardProps>, string]>([
  ['Ready wins over processing', { transcribed: true, processingStatus: 'processing' }, 'Ready'],
  ['done without a transcript', { processingStatus: 'done' }, 'Ready'],
  ['progress', { processingStatus: 'processing', processingProgress: 42.5 }, 'Processing 43%'],
  ['more than all of it', { processingStatus: 'processing', processingProgress: 130 }, 'Processing 130%'],
  ['progress not known', { processingStatus: 'processing' }, 'Processing'],
  ['download card', { transcribed: true, download: { state: 'paused', audio: false, text: false } }, 'Download paused'],
])('the card shows and says how far the episode is: %s', async (_, props, status) => {
  await show(props);
  expect(screen.getByText(status)).toBeTruthy();
  expect(hear()).toBe(`Tides, 5 Mar · 12 min, ${status}, Harbour Notes`);
});

test('says everything that its marks show, in a fixed order and once', async () => {
  await show({
    read: true,
    starred: true,
    privateEpisode: true,
    linkType: 'youtube',
    playback: { time: 90, progress: 12.4 },
    processingStatus: 'waiting',
  });
  expect(hear()).toBe(
    'Tides, 5 Mar · 12 min, Read, Starred, Private, YouTube, Listening · 12%, Waiting, Harbour Notes',
  );
  expect(screen.queryAllByLabelText('Starred')).toEqual([]);
});

test('follows the player while it has the episode, and its queue', async () => {
  await show({});
  act(() =>
    usePlayerPresentationStore.setState({
      currentEpisodeSeq: 42,
      isLoaded: true,
      currentTime: 30,
      duration: 60,
      queuedEpisodeSeqs: new Set([42]),
    }),
  );
  expect(hear()).toBe('Tides, 5 Mar · 12 min, In queue, Listening · 50%, Harbour Notes');
});

test('leads to more actions by its button, a long press and a screen reader', async () => {
  const onLongPress = jest.fn();
  const view = await show({ onLongPress });
  fireEvent.press(screen.getByLabelText(/^More actions for/));
  const card = screen.getByRole('button', { name: /^Tides/ });
  fireEvent(card, 'longPress');
  fireEvent(card, 'accessibilityAction', { nativeEvent: { actionName: 'showMoreActions' } });
  expect(onLongPress).toHaveBeenCalledTimes(3);
  view.rerender(<EpisodeCard {...basics} />);
  expect(screen.queryByLabelText(/^More actions for/)).toBeNull();
});

describe('more actions', () => {
  const handlers = {
    onExport() {},
    onProcess() {},
    onProcessExport() {},
    onAddToEnd() {},
    onPlay() {},
    onPlayNext() {},
  };
  const list = (actions: { label: string; disabled?: boolean }[]) =>
    actions.map(({ label, disabled }) => (disabled ? `(${label})` : label)).join(', ');

  test.each([
    ['processing', true, true, 'Export'],
    ['done', false, false, 'Process with AI, Process & export'],
    ['done', false, true, '(Process with AI), (Process & export)'],
    ['waiting', false, false, '(Process with AI), Export when ready'],
    ['failed', false, false, 'Retry processing, Process & export'],
  ] as const)('%s, transcribed %s, busy %s: %s', (processingStatus, transcribed, busy, expected) => {
    const actions = buildEpisodeProcessingActions({ ...handlers, t: i18n.t, processingStatus, transcribed, busy });
    expect(list(actions)).toBe(expected);
  });

  test.each([
    [true, true, 'Play, Play next, Add to end'],
    [false, true, 'Play'],
    [true, false, '(Play), (Play next), (Add to end)'],
  ])('can be queued %s, has audio %s: %s', (canEnqueue, hasAudio, expected) => {
    expect(list(buildEpisodePlaybackActions({ ...handlers, t: i18n.t, canEnqueue, hasAudio }))).toBe(expected);
  });
});
