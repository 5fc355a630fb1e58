import { recordCrash } from './crashReporting';

const mockReports: string[] = [];
let mockVariant = 'production';
jest.mock('@/core/runtimeConfig', () => ({
  runtimeConfig: {
    get appVariant() {
      return mockVariant;
    },
  },
}));
jest.mock('@/platform/crashReports', () => ({
  enableCrashReports: async () => void mockReports.push('on'),
  reportCrash: (error: Error) => void mockReports.push(error.message),
}));

test('only the production build reports crashes, whatever was thrown', async () => {
  await recordCrash('a text');
  mockVariant = 'beta';
  await recordCrash(new Error('unheard'));
  expect(mockReports).toEqual(['on', 'a text']);
});
