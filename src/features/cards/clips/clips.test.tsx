/*
 * Tests the clip card's spoken label and visible text, the removal hook, the retry hook and the
 * first action of a clip's sheet. The removal hook runs alone through `renderHook`, while the
 * retry hook runs inside a small component, because it needs the query, dialog and toast
 * providers. The client is mocked, so each retry test decides when and how the service answers.
 */
import { act, fireEvent, renderHook, screen, waitFor } from '@testing-library/react-native';
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import type { PropsWithChildren } from 'react';
import { RefusalError } from '@/core/client/refusal';
import { apiClient } from '@/core/client/apiClient';
import type { Clip } from '@/core/client/records/clips';
import { i18n } from '@/locales/i18n';
import { ConfirmDialogProvider } from '@/ui/dialogs/ConfirmDialogProvider';
import { ToastProvider } from '@/ui/toast/ToastProvider';
import { renderInApp } from '../../../../test/renderInApp';
import { ClipCard } from './ClipCard';
import { clipPrimaryAction } from './clipPrimaryAction';
import { useClipRemoval } from './useClipRemoval';
import { useClipRetry } from './useClipRetry';

// The mock has `POST` alone: code that called `apiClient.GET` here would throw a TypeError.
jest.mock('@/core/client/apiClient', () => ({ apiClient: { POST: jest.fn() } }));

/**
 * The base record that each case changes in part. In playback time, `point` 754 is 12:34,
 * `clipStart` 740 is 12:20 and `clipEnd` 770 is 12:50. The spaces around the title are deliberate
 * input: the expected labels don't have them.
 */
const clip: Clip = {
  id: 9,
  episodeId: 'e1',
  episodeSeq: 42,
  episodeTitle: 'How Tides Keep Time',
  episodeCover: null,
  podcastName: 'Harbour Notes',
  point: 754,
  clipStart: 740,
  clipEnd: 770,
  content: 'The sea keeps its own calendar.',
  summary: { title: ' Two bulges, one moon ', takeaways: [] },
  status: 'done',
  audioLocation: 'clips/9.m4a',
  shared: null,
  createTime: '2026-03-05T10:00:00Z',
};

describe('a clip’s card', () => {
  // Each change is spread over the base clip. Without an end the label falls back to the point,
  // 12:34, and a creation time that isn't a date is read out as it stands.
  test.each<[string, Partial<Clip>, string]>([
    ['ready', {}, 'Two bulges, one moon, How Tides Keep Time, Harbour Notes, Ready, 12:20 – 12:50, Mar 5, 2026'],
    [
      'without a title and an end',
      { summary: null, clipEnd: null },
      'Clip created on Mar 5, 2026, How Tides Keep Time, Harbour Notes, Ready, 12:34, Mar 5, 2026',
    ],
    [
      'kept on other audio',
      { timeMayBeInaccurate: true, createTime: 'some day' },
      'Two bulges, one moon, How Tides Keep Time, Harbour Notes, Ready, Timing may be off, 12:20 – 12:50, some day',
    ],
    [
      'held up by its episode',
      { status: 'waiting', waitingForEpisode: true, episodeProcessing: 'failed' },
      'Two bulges, one moon, How Tides Keep Time, Harbour Notes, Episode processing failed, 12:20 – 12:50, Mar 5, 2026',
    ],
  ])('%s', async (_, change, label) => {
    await renderInApp(<ClipCard clip={{ ...clip, ...change }} />);
    expect(screen.getByTestId('clip-card-9').props.accessibilityLabel).toBe(label);
  });

  it('shows the text of a ready clip, and the newest status in its place', async () => {
    const view = await renderInApp(<ClipCard clip={clip} />);
    expect(screen.getByText(clip.content!)).toBeTruthy();
    // The record still says `done`, so this passes only if the `status` prop wins over it.
    view.rerender(<ClipCard clip={clip} status="failed" />);
    expect(screen.queryByText(clip.content!)).toBeNull();
    expect(screen.getByText('Failed')).toBeTruthy();
  });
});

test('a removed clip that comes back into the list is seen again', async () => {
  const list = [{ id: 1 }, { id: 2 }];
  const { result, rerender } = renderHook(useClipRemoval, { initialProps: list });
  let isGone = false;
  // `void` keeps the callback from returning the promise. Otherwise `act` would turn asynchronous
  // and would have to be awaited before the next check.
  act(() => void result.current.animateRemoval(1).then(() => (isGone = true)));
  expect([...result.current.removingIds]).toEqual([1]);
  // Resolves the promise before its timer is due. The asynchronous `act` lets the `then` above run
  // before `isGone` is read.
  await act(async () => result.current.finishRemoval(1));
  expect(isGone).toBe(true);
  expect([...result.current.removingIds]).toEqual([1]); // until the list has been read again
  // The render without clip 1 is what drops its id from the set. Going straight to the full list
  // would leave the card hidden.
  rerender([{ id: 2 }]);
  rerender(list);
  expect([...result.current.removingIds]).toEqual([]);
});

test('leaving the screen ends every removal', async () => {
  const { result, unmount } = renderHook(useClipRemoval, { initialProps: [{ id: 1 }] });
  // A resolved promise to start with; the callback replaces it synchronously, so the `await` below
  // waits for the real removal, which the hook's cleanup settles.
  let removal = Promise.resolve();
  act(() => void (removal = result.current.animateRemoval(1)));
  unmount();
  await removal;
});

describe('generating a clip again', () => {
  const post = apiClient.POST as unknown as jest.Mock;

  // Renders the hook under its providers. Each render overwrites `hook`, so tests must call
  // `get()` again after an update: an earlier result would hold an old `retryingId`.
  async function setUp(queryClient = new QueryClient()) {
    let hook!: ReturnType<typeof useClipRetry>;
    function Screen() {
      hook = useClipRetry();
      return null;
    }
    const Providers = ({ children }: PropsWithChildren) => (
      <QueryClientProvider client={queryClient}>
        <ConfirmDialogProvider>
          <ToastProvider>{children}</ToastProvider>
        </ConfirmDialogProvider>
      </QueryClientProvider>
    );
    await renderInApp(
      <Providers>
        <Screen />
      </Providers>,
    );
    return { get: () => hook };
  }

  it('is said once the service has accepted it, whatever becomes of the refresh', async () => {
    const queryClient = new QueryClient();
    // The service accepts the retry but the reload fails. That must neither hide the toast nor
    // bring up the failure dialog.
    jest.spyOn(queryClient, 'invalidateQueries').mockRejectedValue(new Error('no refresh'));
    const { get } = await setUp(queryClient);
    post.mockResolvedValue({ data: { success: true } });
    await act(() => get().retry(9));
    expect(screen.getByText('Generating the clip again.', { includeHiddenElements: true })).toBeTruthy();
    expect(screen.queryByText('Could not retry this clip.')).toBeNull();
  });

  it('says when the service refuses', async () => {
    const { get } = await setUp();
    post.mockRejectedValue(new RefusalError({ success: false }));
    await act(() => get().retry(9));
    expect(screen.getByText('Could not retry this clip.')).toBeTruthy();
    fireEvent.press(screen.getByText('OK'));
  });

  it('of one clip doesn’t end that of another', async () => {
    const { get } = await setUp();
    // Holds the resolvers in the order of the calls, so `answers[0]` belongs to clip 1 and
    // `answers[1]` to clip 2, and the test can settle them apart.
    const answers: ((reply: object) => void)[] = [];
    post.mockImplementation(() => new Promise((resolve) => answers.push(resolve)));
    let first = Promise.resolve();
    act(() => void (first = get().retry(1)));
    act(() => void get().retry(2));
    // By now `retryingId` is 2. When the first retry ends, it may clear the id only if it is still
    // 1, so 2 has to survive.
    await act(async () => {
      answers[0]!({ data: { success: true } });
      await first;
    });
    expect(get().retryingId).toBe(2);
    await act(async () => answers[1]!({ data: { success: true } }));
    // The promise of the second retry wasn't kept, so its end is seen by polling the hook's
    // result.
    await waitFor(() => expect(get().retryingId).toBeNull());
  });
});

// The columns are status, audio location, retrying, expected label and expected `disabled`. A
// failed clip is disabled only while its retry runs; any other is disabled when it can't be
// played.
test.each<[Clip['status'], string | null, boolean, string, boolean]>([
  ['failed', null, false, 'Retry', false],
  ['failed', null, true, 'Retry', true],
  ['done', 'clips/9.m4a', false, 'Play clip', false],
  ['done', null, false, 'Playback unavailable', true],
  ['processing', null, false, 'Playback unavailable', true],
])('a clip that is %s with audio %s offers, retrying %s: %s', (status, audioLocation, retrying, label, disabled) => {
  const action = clipPrimaryAction({ clip: { audioLocation }, status, t: i18n.t, retrying, onPlay() {}, onRetry() {} });
  expect(action).toMatchObject({ label, disabled });
});
