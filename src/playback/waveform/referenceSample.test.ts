/*
 * Builds replies byte by byte to check the binary format, feeds in broken ones, and then checks
 * the metadata test, which parsing does not run itself.
 */
import { assertValidReferenceMeta, parseReferenceSample } from './referenceSample';

const text = (value: string) => Uint8Array.from(value, (character) => character.charCodeAt(0));

test('a reply of the service is read with its header and its signed pairs', () => {
  // 2 bytes of version, 14 of header and 2 pairs make 20.
  const bytes = new Uint8Array(20);
  bytes.set(text('v1'));
  const view = new DataView(bytes.buffer);
  // Above 2^31, so reading it as a signed number would give a negative size.
  view.setUint32(2, 4_000_000_000, true);
  view.setFloat32(6, 1800.5, true);
  view.setUint16(10, 44100, true);
  view.setUint32(12, 128000, true);
  bytes.set([0x7f, 0x80, 0, 0xff], 16);
  const meta = { bytes: 4_000_000_000, duration: 1800.5, sampleRate: 44100, bitRate: 128000 };
  expect(parseReferenceSample(bytes)).toEqual({
    meta,
    samples: [
      [127, -128],
      [0, -1],
    ],
  });
  // A header without pairs is valid and gives an empty waveform.
  expect(parseReferenceSample(bytes.slice(0, 16)).samples).toEqual([]);
});

// The last two replies have 13 and 15 bytes after the version: one is shorter than the header, the
// other leaves half a pair.
test.each([
  ['v', 'Invalid DAI sample version'],
  ['x1..............', 'Unsupported DAI sample version'],
  ['v2..............', 'Invalid stored sample version: v2'],
  ['v1.............', 'Invalid stored v1 DAI sample'],
  ['v1...............', 'Invalid stored v1 DAI sample'],
])('%j fails: %s', (reply, message) => {
  expect(() => parseReferenceSample(text(reply))).toThrow(message);
});

test.each([{ bytes: 0 }, { duration: 0 }, { duration: NaN }])('a reference with %j is of no use', (fault) => {
  const meta = { bytes: 1, duration: 1, sampleRate: 1, bitRate: 1, ...fault };
  expect(() => assertValidReferenceMeta({ meta, samples: [] })).toThrow('Invalid reference audio metadata');
});
