/*
 * Korean texts for popular and recently analysed content, with its filters and relative times.
 * `minutesAgo` and `hoursAgo` need no plural pair, since Korean words the count alike: 1 gives "1분
 * 전" and 5 gives "5분 전".
 */
import type english from '../en/trending';
import type { Translation } from '../translation';

export default {
  emptyEpisodes: '지금은 인기 에피소드가 없습니다.',
  emptyLatest: '지금은 새로 분석한 에피소드가 없습니다.',
  emptyPodcasts: '지금은 인기 팟캐스트가 없습니다.',
  episodesDescription: 'Sonivex 사용자들이 듣고 배우는 에피소드입니다.',
  episodesTitle: '인기 에피소드',
  filterAll: '전체',
  filterPodcasts: '팟캐스트',
  filterYoutube: 'YouTube',
  hoursAgo: '{{count}}시간 전',
  justNow: '방금',
  latestDescription: 'Sonivex에서 최근에 분석한 에피소드입니다.',
  latestTitle: '최근 분석한 에피소드',
  minutesAgo: '{{count}}분 전',
  podcastsDescription: 'Sonivex 사용자들이 듣고 배우는 팟캐스트입니다.',
  podcastsTitle: '인기 팟캐스트',
} satisfies Translation<typeof english>;
