import type { Clip } from '@/core/client/records/clips';
import { formatClipAsMarkdown } from './clipMarkdown';
import { inferMediaFileType } from './mediaFileType';

const clip: Clip = {
  id: 7,
  episodeId: 'e1',
  episodeSeq: 1101,
  episodeTitle: 'How Tides Keep Time',
  episodeCover: null,
  podcastName: 'Slow Science',
  point: 754,
  content: 'Two bulges,\none moon.',
  summary: { title: 'The moon pulls twice', takeaways: ['Water piles up', 'On both sides'] },
  status: 'done',
  audioLocation: null,
  shared: null,
  createTime: '2026-01-01T00:00:00Z',
};

const head = '**Podcast**: Slow Science\n**Episode**: How Tides Keep Time\n**Clip Time**: 12:34';

test.each<[string, Partial<Clip>, string]>([
  [
    'everything',
    {},
    `# The moon pulls twice\n\n${head}\n\n## Takeaways\n\n- Water piles up\n- On both sides\n\n## Content\n\nTwo bulges,\none moon.`,
  ],
  ['neither takeaways nor content', { summary: null, content: ' \n' }, `# How Tides Keep Time - Clip\n\n${head}`],
  ['an empty title', { summary: { title: '', takeaways: [] }, content: null }, `# \n\n${head}`],
])('a clip with %s as a note', (_name, fields, note) => {
  expect(formatClipAsMarkdown({ ...clip, ...fields })).toBe(note);
});

test.each([
  ['clips/7.M4A', 'https://media.example/7.mp4', 'm4a', 'audio/mp4'],
  [null, 'https://media.example/7.mp4?token=x.wav', 'mp4', 'video/mp4'],
  ['clips/7.wav?v=2', '', 'wav', 'audio/wav'],
  ['clips/7.ogg', '', 'mp3', 'audio/mpeg'],
  ['', 'https://media.example/7.mp4', 'mp3', 'audio/mpeg'],
])('a clip stored at %p, loaded from %p, is %s', (path, address, extension, mimeType) => {
  expect(inferMediaFileType(path, address)).toMatchObject({ extension, mimeType });
});

test('an address that is none fails', () => {
  expect(() => inferMediaFileType(null, 'clip.mp3')).toThrow();
});
