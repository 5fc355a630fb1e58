import type { TranscriptItem } from '@/core/content/transcriptItems';
import { getLastHour, toJumpTime } from './jumpTime';

const sentence = (seconds: number) => ({ content: '', originalIndex: 0, originalSeconds: seconds, seconds, time: '' });
const items: TranscriptItem[] = [
  { kind: 'transcript', newSpeaker: true, seconds: 0, time: '', sentences: [sentence(0), sentence(3590)] },
  { kind: 'dynamic', alignmentIndex: 0, seconds: 3400, endSeconds: 3460 },
];

test('the hours go as far as the player does, ads included', () => {
  expect(getLastHour(items, (seconds) => seconds)).toBe(0);
  expect(getLastHour(items, (seconds) => seconds + 60)).toBe(1);
});

test.each([
  [null, 0, { hours: 0, minutes: 0, seconds: 0 }],
  [3723.9, 1, { hours: 1, minutes: 2, seconds: 3 }],
  [7323, 1, { hours: 1, minutes: 2, seconds: 3 }],
])('while %s is heard, the wheels stand at that time', (playing, lastHour, expected) => {
  expect(toJumpTime(playing, lastHour)).toEqual(expected);
});
