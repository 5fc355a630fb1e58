import { isCarAudioItem } from './carAudio';

test.each<[boolean, Partial<Parameters<typeof isCarAudioItem>[0]>]>([
  [true, { uri: '' }],
  [true, { uri: 'https://a.example.com/one.mp3?cover=one.mp4' }],
  [false, { uri: 'https://a.example.com/one.MP4?token=1' }],
  [false, { uri: 'users/one.webm?token=1' }],
  [false, { linkType: 'YouTube' }],
  [false, { mediaType: 'video' }],
])('a car may play it: %s for %j', (expected, item) => {
  const audio = { mediaType: 'audio', linkType: null, uri: 'https://a.example.com/one.mp3' } as const;
  expect(isCarAudioItem({ ...audio, ...item })).toBe(expected);
});
