/*
 * Simplified Chinese text for the trending lists, their filters and relative times.
 */
import type english from '../en/trending';
import type { Translation } from '../translation';

/**
 * Chinese needs no plural forms, so one string serves every count: 5 in `hoursAgo` gives 5 小时前.
 */
export default {
  emptyEpisodes: '暂时没有热门单集',
  emptyLatest: '暂时没有新解析的单集',
  emptyPodcasts: '暂时没有热门播客',
  episodesDescription: '看看大家都在听哪些单集',
  episodesTitle: '热门单集',
  filterAll: '全部',
  filterPodcasts: '播客',
  filterYoutube: 'YouTube',
  hoursAgo: '{{count}} 小时前',
  justNow: '刚刚',
  latestDescription: 'Sonivex 最近解析的单集',
  latestTitle: '最新解析',
  minutesAgo: '{{count}} 分钟前',
  podcastsDescription: '看看大家都在听哪些播客',
  podcastsTitle: '热门播客',
} satisfies Translation<typeof english>;
