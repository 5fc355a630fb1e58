import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import type { DAIAlignment } from '@/core/content/timeMapping';
import { ReadEpisodeContext, type ReadEpisode } from '@/features/transcript/readEpisode';
import { useTranscriptLocate } from './useTranscriptLocate';

/** Half a minute of advertising at the start. */
const alignment: DAIAlignment = {
  type: 'DAI',
  result: [{ playing: { startTime: 0, endTime: 30 }, transcribed: { startTime: 0, endTime: 0 } }],
};
const open = (initialLocate: number | null, initialFollowPlayback = false) =>
  renderHook(() => useTranscriptLocate({ initialFollowPlayback, initialLocate }), {
    wrapper: ({ children }: PropsWithChildren) => (
      <ReadEpisodeContext value={{ alignment } as ReadEpisode}>{children}</ReadEpisodeContext>
    ),
  }).result;

test('a link names transcript time, and playing time only to follow the player', () => {
  expect(open(0).current.request?.seconds).toBe(0);
  expect(open(100).current.request?.seconds).toBe(100);
  expect(open(100, true).current.request?.seconds).toBe(70);
  expect(open(null).current.request).toBeNull();
});

test('a moment is shown once, and again when it is asked for again', () => {
  const page = open(100);
  const first = page.current.request!;
  act(() => page.current.onLocated(first));
  expect(page.current.request).toBeNull();

  act(() => page.current.locate(50));
  const second = page.current.request!;
  act(() => page.current.locate(50));
  expect(page.current.request).toEqual({ seconds: 50, nonce: second.nonce + 1 });
  // The answer to an older request leaves the newest open.
  act(() => page.current.onLocated(second));
  expect(page.current.request).not.toBeNull();
});
