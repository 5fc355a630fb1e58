/*
 * Checks how a clip's record becomes an item for the player, and when it gives none.
 */
import type { Clip } from '@/core/client/records/clips';
import { toSharedClipPlaybackItem } from './sharedClipItem';

/**
 * A finished clip with media. The cases below change one field of it at a time.
 */
const clip: Clip = {
  id: 302,
  episodeId: 'ep-1101',
  episodeSeq: 1101,
  episodeTitle: 'How Tides Keep Time',
  episodeCover: '',
  podcastName: 'Harbour Notes',
  podcastCover: 'https://covers.example/podcast.png',
  point: 40,
  clipStart: 30,
  clipEnd: 75,
  content: 'Two bulges.',
  summary: null,
  status: 'done',
  audioLocation: null,
  ossLink: 'https://media.example/302.m4a',
  shared: 'open',
  createTime: '',
};

// The length is 75 - 30 = 45, but playback begins at 0 and not at 30.
test('a shared clip plays from its start, by the name of its episode while it has no title', () => {
  expect(toSharedClipPlaybackItem('open', clip)).toMatchObject({
    id: 'shared-clip-open',
    artworkUrl: clip.podcastCover,
    clipId: null,
    duration: 45,
    initialTime: 0,
    mediaType: 'audio',
    title: 'How Tides Keep Time',
  });
});

// An end of 10 before the start of 30 would give -20 and is raised to 0, while an unknown end
// leaves the length unknown. The media type comes from the path's ending in either case of
// letters, not from the query.
test.each<[Partial<Clip>, object | null]>([
  [{ clipEnd: null }, { duration: null }],
  [{ clipEnd: 10 }, { duration: 0 }],
  [{ ossLink: 'https://media.example/302.MP4?token=1' }, { mediaType: 'video' }],
  [{ ossLink: 'https://media.example/302.m4a?as=.mp4' }, { mediaType: 'audio' }],
  [{ ossLink: null }, null],
  [{ status: 'processing' }, null],
])('with %j', (change, fields) => {
  const item = toSharedClipPlaybackItem('open', { ...clip, ...change });
  if (fields) expect(item).toMatchObject(fields);
  else expect(item).toBeNull();
});
