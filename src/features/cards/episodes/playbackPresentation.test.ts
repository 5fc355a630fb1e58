import { getListeningProgress, type StoredPlayback } from './playbackPresentation';

const NOT_LOADED: [number, number] = [-1, -1];

test.each<[string, boolean, StoredPlayback | null, [number, number], [listening: boolean, progress: number]]>([
  ['part-way through', false, { time: 1200, progress: 50 }, NOT_LOADED, [true, 50]],
  ['finished', true, { time: 1200, progress: 50 }, NOT_LOADED, [false, 50]],
  ['finished and played again', true, { time: 1200, progress: 50 }, [30, 100], [true, 30]],
  ['loaded, length still unknown', false, { time: 1200, progress: 40 }, [30, 0], [true, 40]],
  ['saved at the end', false, { time: 1200, progress: 150 }, NOT_LOADED, [false, 100]],
  ['hardly begun', false, { time: 3, progress: 0.4 }, NOT_LOADED, [true, 0.4]],
  ['saved at 0 s', false, { time: 0, progress: 40 }, NOT_LOADED, [false, 40]],
  ['saved without progress', false, { time: 9, progress: NaN }, NOT_LOADED, [false, 0]],
  ['never played', false, null, NOT_LOADED, [false, 0]],
])('how far an episode was heard: %s', (_, completed, stored, [liveTime, liveDuration], [listening, progress]) => {
  const live = { liveTime, liveDuration };
  expect(getListeningProgress(completed, stored, live)).toMatchObject({ listening, progress });
});
