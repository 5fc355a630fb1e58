/*
 * Japanese text for the popular and latest lists, with their filters, empty states and relative
 * times.
 */
import type english from '../en/trending';
import type { Translation } from '../translation';

/**
 * The time strings need no plural forms: count 1 gives 1分前 and count 5 gives 5分前. justNow takes no
 * number.
 */
export default {
  emptyEpisodes: '現在、人気のエピソードはありません。',
  emptyLatest: '現在、新しくAIで処理されたエピソードはありません。',
  emptyPodcasts: '現在、人気のポッドキャストはありません。',
  episodesDescription: 'よく聴かれているエピソードです。',
  episodesTitle: '人気のエピソード',
  filterAll: 'すべて',
  filterPodcasts: 'ポッドキャスト',
  filterYoutube: 'YouTube',
  hoursAgo: '{{count}}時間前',
  justNow: 'たった今',
  latestDescription: '最近AI処理したエピソードです。',
  latestTitle: '最新のエピソード',
  minutesAgo: '{{count}}分前',
  podcastsDescription: 'よく聴かれているポッドキャストです。',
  podcastsTitle: '人気のポッドキャスト',
} satisfies Translation<typeof english>;
