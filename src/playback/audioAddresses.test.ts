import {
  extractAudioHost,
  isEpisodeLinkStreamProxyEligible,
  isStreamProxyUrl,
  isTransportSecurityError,
  upgradeHttpToHttps,
} from './audioAddresses';
import { isCarAudioItem } from './carAudio';

test.each([
  [' HTTP://a.example.com/1.mp3 ', 'https://a.example.com/1.mp3'],
  ['https://a.example.com/1.mp3', 'https://a.example.com/1.mp3'],
  ['users/1.mp3', 'users/1.mp3'],
])('%s plays from %s', (link, address) => expect(upgradeHttpToHttps(link)).toBe(address));

test.each([
  ['https://a.example.com/p/audio?seq=1', true],
  ['https://a.example.com/p/audio/', false],
  ['/p/audio', false],
])('%s is an address of the stream proxy: %s', (address, expected) => expect(isStreamProxyUrl(address)).toBe(expected));

test.each([
  [{}, true],
  [{ episodeId: ' ' }, false],
  [{ linkType: 'YouTube' }, false],
  [{ link: 'users/1.mp3' }, false],
  [{ link: 'https://bucket.Store.example.com/1.mp3' }, false],
  [{ link: 'https://a.example.com/p/audio' }, false],
])('an episode with %j may go through the service: %s', (more, expected) => {
  const link = { episodeId: 'e1', link: 'https://a.example.com/1.mp3', linkType: 'mp3', ...more };
  expect(isEpisodeLinkStreamProxyEligible(link, '.store.example.com')).toBe(expected);
});

test.each([
  [new Error('Trust anchor for certification path not found'), true],
  [Object.assign(new Error(), { name: 'SSLHandshakeException' }), true],
  ['Error Domain=NSURLErrorDomain Code=-1202 "…"', true],
  ['Error Domain=NSURLErrorDomain Code=-1207 "…"', false],
  ['Response code: 404', false],
  [null, false],
])('%s is trouble with transport security: %s', (error, expected) =>
  expect(isTransportSecurityError(error)).toBe(expected),
);

test.each([
  ['https://Audio.example.com:8080/1.mp3', 'audio.example.com'],
  ['http://127.0.0.1:9/1', undefined],
  ['file:///1.mp3', undefined],
  ['', undefined],
])('the host of %s is %s', (address, host) => expect(extractAudioHost(address)).toBe(host));

test.each([
  [{}, true],
  [{ uri: '' }, true],
  [{ mediaType: 'video' as const }, false],
  [{ linkType: 'YouTube' }, false],
  [{ uri: 'https://a.example.com/1.MP4?x=1' }, false],
  [{ uri: 'https://a.example.com/1.mp3?x=.mp4' }, true],
  [{ uri: '1.webm?x' }, false],
])('a car plays audio with %j: %s', (more, expected) =>
  expect(isCarAudioItem({ mediaType: 'audio', linkType: null, uri: 'https://a.example.com/1.mp3', ...more })).toBe(
    expected,
  ),
);
