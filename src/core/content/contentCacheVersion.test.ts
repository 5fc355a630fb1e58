import { getTranscriptCacheVersion, getTranslationCacheVersion } from './contentCacheVersion';

test.each([
  [{ contentVersion: 'v1', transcriptToken: 't' }, 'v1'],
  [{ contentVersion: 'v1' }, null],
  [{ contentVersion: '', transcriptToken: 't' }, null],
  [{ transcriptToken: 't' }, null],
])('a transcript with %j is kept as %j', (extra, version) => {
  expect(getTranscriptCacheVersion(extra)).toBe(version);
});

test.each([
  [{ status: 'done', transcriptToken: 't', version: 'v1' }, 'v1'],
  [{ status: 'processing', transcriptToken: 't', version: 'v1' }, null],
  [{ status: 'done', transcriptToken: null, version: 'v1' }, null],
  [{ status: 'done', transcriptToken: 't' }, null],
])('a translation with %j is kept as %j', (translation, version) => {
  expect(getTranslationCacheVersion(translation)).toBe(version);
});
