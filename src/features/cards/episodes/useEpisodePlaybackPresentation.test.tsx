import { act, renderHook } from '@testing-library/react-native';
import { usePlayerPresentationStore } from '@/playback/presentation/playerPresentation';
import { useEpisodePlaybackPresentation } from './useEpisodePlaybackPresentation';

test('the playing episode renders anew only when its progress is seen to change', () => {
  let renders = 0;
  const { result } = renderHook(() => {
    renders += 1;
    return useEpisodePlaybackPresentation(false, null, 42);
  });
  const playOn = (currentTime: number) =>
    act(() =>
      usePlayerPresentationStore.setState({ currentEpisodeSeq: 42, currentTime, duration: 3600, isLoaded: true }),
    );
  playOn(1800);
  expect(result.current).toMatchObject({ active: true, listening: true, loaded: true, progress: 50 });

  const before = renders;
  for (const time of [1800.2, 1800.4, 1800.6]) playOn(time);
  expect(renders).toBe(before);
  playOn(1836);
  expect(result.current.progress).toBe(51);
});
