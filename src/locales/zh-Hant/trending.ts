/*
 * Traditional Chinese text for trending episodes and podcasts, the latest summaries and their
 * ages.
 */
import type english from '../en/trending';
import type { Translation } from '../translation';

/**
 * The titles and empty messages match those in homeSections, so reword both together. A `count` of
 * 5 turns `minutesAgo` into 5 分鐘前.
 */
export default {
  emptyEpisodes: '目前沒有熱門單集。',
  emptyLatest: '目前沒有新的摘要。',
  emptyPodcasts: '目前沒有熱門 Podcast。',
  episodesDescription: '看看大家都聽哪些單集學新知。',
  episodesTitle: '熱門單集',
  filterAll: '全部',
  filterPodcasts: 'Podcast',
  filterYoutube: 'YouTube',
  hoursAgo: '{{count}} 小時前',
  justNow: '剛剛',
  latestDescription: 'Sonivex 最近產生摘要的單集。',
  latestTitle: '最新摘要',
  minutesAgo: '{{count}} 分鐘前',
  podcastsDescription: '看看大家都聽哪些 Podcast 學新知。',
  podcastsTitle: '熱門 Podcast',
} satisfies Translation<typeof english>;
