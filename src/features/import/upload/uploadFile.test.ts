import { getUploadErrorKey, getUploadTitle, MAX_UPLOAD_BYTES, prepareUploadAudioFile } from './uploadFile';

const rest = { copy: async () => {}, uri: 'file:///cache/talk' };

test.each([
  ['TALK.MP3', undefined, 'mp3', 'audio/mpeg'],
  ['talk.m4a', 'audio/x-m4a', 'm4a', 'audio/x-m4a'],
  ['talk.v2.wav', 'application/octet-stream', 'wav', 'audio/wav'],
])('%s of type %s is uploaded', (name, mimeType, extension, sentType) => {
  const size = MAX_UPLOAD_BYTES;
  expect(prepareUploadAudioFile({ mimeType, name, size, ...rest })).toEqual({
    extension,
    mimeType: sentType,
    name,
    size,
    ...rest,
  });
});

test.each([
  ['talk.aac', 0, 'unsupported-file'],
  ['constructor', 10, 'unsupported-file'],
  ['talk.mp3', 0, 'invalid-size'],
  ['talk.mp3', NaN, 'invalid-size'],
  ['talk.mp3', MAX_UPLOAD_BYTES + 1, 'file-too-large'],
])('%s of %s bytes is refused: %s', (name, size, key) => {
  expect.assertions(1);
  try {
    prepareUploadAudioFile({ mimeType: 'audio/aac', name, size, ...rest });
  } catch (error) {
    expect(getUploadErrorKey(error)).toBe(key);
  }
});

test.each([
  ['Talk_2024_01.mp3', 'Talk 2024 01'],
  ['part.one.final.wav', 'part.one.final'],
  ['.mp3', 'Untitled audio'],
  ['___.m4a', 'Untitled audio'],
])('%s begins with the title "%s"', (name, title) => {
  expect(getUploadTitle(name)).toBe(title);
});
