import { apiClient } from '@/core/client/apiClient';
import { getAndroidReleaseQuery, getAndroidUpdateChannel, isAndroidUpdateAvailable } from './androidRelease';

jest.mock('expo-constants', () => ({}));
jest.mock('@/core/client/apiClient', () => ({ apiClient: { GET: jest.fn() } }));

test.each([
  ['1.4.0', '121', true],
  ['1.5.0', '121', true],
  [' 1.10.0 ', ' 121 ', true],
  ['1.3.9', '121', false],
  ['1.5.0', '120', false],
  ['1.4', '121', false],
  ['v1.4.0', '121', false],
  ['1.4.0-beta', '121', false],
  ['1.4.0', '0', false],
  ['1.4.0', '1e9', false],
  ['1.4.0', '99999999999999999999', false],
])('over 1.4.0 (120), the release %s (%s) is an update: %j', (version, build, isUpdate) => {
  expect(isAndroidUpdateAvailable({ version, build }, { version: '1.4.0', build: '120' })).toBe(isUpdate);
});

test('an app that does not know its own build gets no update', () => {
  expect(isAndroidUpdateAvailable({ version: '1.4.0', build: '121' }, { version: '1.0.0', build: '' })).toBe(false);
});

test.each([
  ['production', 'website', 'preview'],
  ['beta', 'website', null],
  ['production', 'google-play', null],
] as const)('a %s build from "%s" looks for updates in: %s', (appVariant, androidDistribution, channel) => {
  const build = { androidDistribution, androidUpdateChannel: 'preview', appVariant } as const;
  expect(getAndroidUpdateChannel(build)).toBe(channel);
});

test.each([
  [
    { changelog: null, build: 121 },
    { changelog: '', build: '121' },
  ],
  [{ downloadUrl: undefined }, null],
])('a release with %j can be shown or is refused', async (fault, shown) => {
  const release = { build: '121', changelog: 'New', downloadUrl: 'https://example.com', version: '1.4.0' };
  jest.mocked(apiClient.GET).mockResolvedValueOnce({ data: { ...release, ...fault } } as never);
  const read = getAndroidReleaseQuery('stable').queryFn as () => Promise<unknown>;
  expect(await read().catch(() => null)).toEqual(shown && { ...release, ...shown });
});
