import { fireEvent, screen, waitFor } from '@testing-library/react-native';
import { MotionContext } from '@/ui/MotionProvider';
import { renderInApp } from '../../../../test/renderInApp';
import { PlayerCaption } from './PlayerCaption';

jest.mock('expo-router', () => ({ useRouter: jest.fn() }));

const onLocate = jest.fn();
const quiet = {
  chapterCount: 0,
  inDynamicRange: false,
  kind: 'caption' as const,
  onLocate,
  previewChapter: null,
  processingProgress: 0,
};
const say = (sentence: string | null, sentenceIndex: number | null, reduceMotion = false) => (
  <MotionContext value={{ reduceMotion }}>
    <PlayerCaption {...quiet} sentence={sentence} sentenceIndex={sentenceIndex} />
  </MotionContext>
);
const outgoing = () => screen.queryByTestId('player-caption-outgoing', { includeHiddenElements: true });

test('the old sentence leaves as the new one comes, and is gone in the end', async () => {
  const { rerender } = await renderInApp(say('First.', 4));
  expect(outgoing()).toBeNull();
  rerender(say('Second.', 5));
  expect(outgoing()).toHaveTextContent('First.');
  rerender(say(null, null));
  expect(outgoing()).toHaveTextContent('Second.');
  await waitFor(() => expect(outgoing()).toBeNull());
  expect(screen.getByRole('button', { name: 'Transcript' })).toBeTruthy();
});

test('with reduced motion it changes at once', async () => {
  const { rerender } = await renderInApp(say('First.', 4, true));
  rerender(say('Second.', 5, true));
  expect(outgoing()).toBeNull();
  expect(screen.getByText('Second.')).toBeTruthy();
});

test('a failure comes before everything else, and is tried again by a tap', async () => {
  const onRetry = jest.fn();
  const error = { message: 'It stopped.', onRetry, retrying: false };
  const chapter = { end: 9, index: 0, mayContainAds: false, start: 0, summary: null, title: 'One' };
  const { rerender } = await renderInApp(
    <PlayerCaption {...quiet} error={error} previewChapter={chapter} sentence="Hello." />,
  );
  fireEvent.press(screen.getByText('It stopped.'));
  expect(onRetry).toHaveBeenCalledTimes(1);
  expect(screen.queryByText('One')).toBeNull();

  rerender(<PlayerCaption {...quiet} error={{ ...error, retrying: true }} sentence="Hello." />);
  fireEvent.press(screen.getByText('It stopped.'));
  expect(onRetry).toHaveBeenCalledTimes(1);
  rerender(<PlayerCaption {...quiet} error={{ ...error, onRetry: null }} sentence="Hello." />);
  expect(screen.queryByText('Try again')).toBeNull();
});
