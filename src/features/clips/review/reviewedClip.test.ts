import type { Clip, ClipPlaybackMetadata } from '@/core/client/records/clips';
import { createTestClip } from '@/playback/player/testPlayer';
import { describeReviewedClip } from './reviewedClip';

const detail = {
  clipEnd: 145,
  clipStart: 115,
  episodeCover: null,
  episodeSeq: 1101,
  episodeTitle: 'Tides',
  podcastCover: 'podcast.png',
  podcastName: 'Sea',
  point: 130,
  status: 'done',
  summary: { title: ' Slack water ', takeaways: [] },
} as unknown as Clip;
const metadata: ClipPlaybackMetadata = {
  id: 7,
  title: 'Slack',
  cover: 'list.png',
  point: 128,
  podcastName: 'Sea',
  episodeTitle: 'Tides',
};
const item = createTestClip(7, { artworkUrl: 'player.png', episodeSeq: 1101 });

test('the record leads, then the list of the review, then the player', () => {
  expect(describeReviewedClip({ detail, item, metadata })).toMatchObject({
    title: 'Slack water',
    cover: 'list.png',
    point: 130,
    length: 30,
    isReady: true,
  });
  expect(describeReviewedClip({ detail: null, item, metadata })).toMatchObject({
    title: 'Slack',
    point: 128,
    episodeSeq: 1101,
    length: 0,
    isReady: false,
  });
  expect(describeReviewedClip({ detail: null, item, metadata: null })).toMatchObject({
    title: null,
    cover: 'player.png',
    point: null,
  });
});

test('an empty address is no cover to take a colour from', () => {
  const bare = { ...detail, episodeCover: '' };
  expect(describeReviewedClip({ detail: bare, item: null, metadata: null })).toMatchObject({
    cover: '',
    tintCover: 'podcast.png',
  });
});
