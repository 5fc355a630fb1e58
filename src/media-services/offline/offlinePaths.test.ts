import { formatStorageSize } from './formatStorageSize';
import {
  getOfflineAudioExtension,
  getOfflineEpisodeDirectoryPath,
  getOfflineTranslationPath,
  isSafeOfflineRelativePath,
} from './offlinePaths';

test.each([
  ['offline-episodes/audio/ep-1/audio.mp3', true],
  ['offline-episodes/audio/..%2Fx/audio.mp3', true],
  ['', false],
  ['/data/files/x', false],
  ['offline-episodes\\x', false],
  ['https://example.com/x', false],
  ['offline-episodes//x', false],
  ['offline-episodes/./x', false],
  ['offline-episodes/../x', false],
  ['offline-episodes/audio/', false],
])('the path "%s" stays inside the documents: %s', (path, isSafe) => {
  expect(isSafeOfflineRelativePath(path)).toBe(isSafe);
});

test('every id gives exactly one directory', () => {
  expect(getOfflineEpisodeDirectoryPath('a/b')).toBe('offline-episodes/audio/a%2Fb');
  expect(getOfflineEpisodeDirectoryPath('../x')).toBe('offline-episodes/audio/..%2Fx');
  expect(getOfflineTranslationPath('a%2Fb', 'Traditional Chinese')).toBe(
    'offline-episodes/audio/a%252Fb/translation-Traditional%20Chinese.json',
  );
});

test.each([
  ['https://example.com/episode.ogg', 'MP4', 'mp4'],
  ['https://example.com/episode.M4A?token=a.b', 'audio', 'm4a'],
  ['https://example.com/v1.2/stream', null, 'mp3'],
  ['https://example.com/file.audiobook', null, 'mp3'],
  ['https://example.com/file.part', null, 'mp3'],
  ['users/abc.ogg', null, 'mp3'],
])('audio from %s of type %s ends in "%s"', (address, linkType, extension) => {
  expect(getOfflineAudioExtension(address, linkType)).toBe(extension);
});

test.each([
  [NaN, '0 B'],
  [-5, '0 B'],
  [1023, '1023 B'],
  [1536, '1.5 KB'],
  [10_239, '10.0 KB'],
  [10_240, '10 KB'],
  [1_048_575, '1024 KB'],
  [1_048_576, '1.0 MB'],
  [5 * 1024 ** 4, '5120 GB'],
])('%d bytes are "%s"', (bytes, text) => {
  expect(formatStorageSize(bytes)).toBe(text);
});
