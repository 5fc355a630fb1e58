import { redirectSystemPath } from './redirectSystemPath';

let mockLink: string | null = null;
jest.mock('expo-linking', () => ({
  getInitialURL: async () => 'sonivex://opened/long/ago',
  getLinkingURL: () => mockLink,
  clearInitialURL: () => (mockLink = null),
}));

test.each([
  ['sonivex://episodes/1101?locate=60', '/episodes/1101?locate=60', '/episodes/1101?locate=60'],
  [
    'https://sonivex.example/episodes/1101',
    'https://sonivex.example/episodes/1101',
    'https://sonivex.example/episodes/1101',
  ],
  ['http://[::1', null, '/'],
])('%s leads to %s in the running app, and starts it at %s, once', async (path, running, starting) => {
  expect(redirectSystemPath({ initial: false, path })).toBe(running);
  mockLink = path;
  const start = () => redirectSystemPath({ initial: true, path: 'sonivex://opened/long/ago' });
  expect([await start(), await start()]).toEqual([starting, '/']);
});
