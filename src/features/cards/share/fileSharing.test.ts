import { Directory, File, Paths } from 'expo-file-system';
import { startService, type Service } from '../../../../service/startService';
import { resetFiles } from '../../../../test/expoFileSystemNative';
import { shareAuthenticatedExport, shareGeneratedFile, shareImageFile, shareRemoteFile } from './fileSharing';

const mockPhone = { canShare: true, shared: [] as [uri: string, options: object][], requests: [] as Request[] };
jest.mock('@/platform/share', () => ({
  canShareFiles: async () => mockPhone.canShare,
  shareFile: async (...shared: [string, object]) => void mockPhone.shared.push(shared),
}));
jest.mock('@/core/runtimeConfig', () => ({ runtimeConfig: { apiRequestUrl: 'https://sonivex.example' } }));
jest.mock('@/core/client/apiClient', () => ({
  authenticatedFetch: async (request: Request) => {
    mockPhone.requests.push(request);
    return new Response(new Uint8Array([1, 2, 3]));
  },
}));

afterEach(() => {
  Object.assign(mockPhone, { canShare: true, shared: [], requests: [] });
  resetFiles();
});

const page = { isOver: () => false };
const note = { extension: 'md', mimeType: 'text/markdown', title: 'AC/DC: Live' };
const exported = (name: string) => new File(Paths.cache, 'sonivex-exports', name);

test('a file goes out under its title, and the next of that title takes its place', async () => {
  await shareGeneratedFile({ ...note, contents: 'a long first version' }, page);
  await shareGeneratedFile({ ...note, contents: 'second' }, page);
  const file = exported('AC-DC- Live.md');
  expect(file.textSync()).toBe('second');
  expect(mockPhone.shared[1]).toEqual([file.uri, { dialogTitle: 'AC/DC: Live', mimeType: 'text/markdown' }]);
});

test('an export is asked for with the values that are there', async () => {
  const query = { id: 'a b', withTimes: true, language: null, page: undefined };
  await shareAuthenticatedExport({ ...note, path: '/api/user/clips/export', query }, page);
  const [request] = mockPhone.requests;
  expect(request!.url).toBe('https://sonivex.example/api/user/clips/export?id=a+b&withTimes=true');
  expect(request!.headers.get('accept')).toBe('text/markdown');
  expect(exported('AC-DC- Live.md').size).toBe(3);
});

test('where nothing can be shared the listener is told, and the file stays', async () => {
  mockPhone.canShare = false;
  await expect(shareGeneratedFile({ ...note, contents: 'kept' }, page)).rejects.toThrow(
    'File sharing is not available on this device',
  );
  expect(exported('AC-DC- Live.md').textSync()).toBe('kept');
});

test('who has gone on to another page is not interrupted', async () => {
  await shareGeneratedFile({ ...note, contents: 'late' }, { isOver: () => true });
  expect(mockPhone.shared).toEqual([]);
});

test('a picture of the same title is replaced', async () => {
  new Directory(Paths.cache, 'captures').create();
  for (const content of ['first', 'second']) {
    const picture = new File(Paths.cache, 'captures', `${content}.png`);
    picture.write(content);
    await shareImageFile({ title: '. . .', uri: picture.uri }, page);
  }
  expect(exported('sonivex-image.png').textSync()).toBe('second');
});

describe('a public file', () => {
  let service: Service;
  beforeAll(async () => {
    service = await startService({ port: 0 });
  });
  afterAll(() => service.close());

  const clip = { extension: 'png', mimeType: 'image/png', title: 'Cover' };

  test('is loaded first, every time anew', async () => {
    for (let times = 0; times < 2; times++) {
      await shareRemoteFile({ ...clip, url: `${service.origin}/media/covers/11.png` }, page);
    }
    expect(exported('Cover.png').size).toBeGreaterThan(1000);
    expect(mockPhone.shared).toHaveLength(2);
  });

  test('that is missing opens no share sheet', async () => {
    await expect(shareRemoteFile({ ...clip, url: `${service.origin}/media/covers/none.png` }, page)).rejects.toThrow();
    expect(mockPhone.shared).toEqual([]);
  });
});
