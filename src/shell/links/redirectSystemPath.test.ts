import { redirectSystemPath } from './redirectSystemPath';

jest.mock('react-native', () => ({ Linking: { getInitialURL: async () => null } }));

test.each([
  ['sonivex://episodes/1101?locate=60', '/episodes/1101?locate=60', '/episodes/1101?locate=60'],
  [
    'https://sonivex.example/episodes/1101',
    'https://sonivex.example/episodes/1101',
    'https://sonivex.example/episodes/1101',
  ],
  ['http://[::1', null, '/'],
])('%s leads to %s in the running app, and starts it at %s', async (path, running, starting) => {
  expect([redirectSystemPath({ initial: false, path }), await redirectSystemPath({ initial: true, path })]).toEqual([
    running,
    starting,
  ]);
});
