/*
 * Japanese text for a podcast's page: playback, stars, following, notices, fetching episodes,
 * filters and sorting. Longer messages spell out effects the buttons don't show, such as what
 * happens to episodes after unfollowing.
 */
import type english from '../en/podcast';
import type { Translation } from '../translation';

/**
 * Filter and sort keys (All, Ready, Newest, Oldest) are capitalised, and lookups must match that
 * case. Unfollowing a private podcast has its own text because hearing it again means importing
 * the original feed anew. The two SyncRequested texts report that fetching is under way, not
 * finished, which is why they ask the user to pull down to refresh later; syncFailed is about a
 * fetch that couldn't start. Both episodeCount forms are the same: 12件のエピソード.
 */
export default {
  episodeCount_one: '{{count}}件のエピソード',
  episodeCount_other: '{{count}}件のエピソード',
  readyCount: '処理済み {{count}}件',
  privateDescription: 'この非公開ポッドキャストは自分だけに表示され、共有できません。',
  showDescription: 'ポッドキャストの説明をすべて表示',
  descriptionMore: 'もっと見る',
  playLatest: '最新を再生',
  star: 'スターを付ける',
  starred: 'スター付き',
  removeStar: 'スターを外す',
  notFound: 'このポッドキャストは表示できません。',
  follow: 'フォロー',
  following: 'フォロー中',
  notificationTurnOn: '通知をオンにする',
  notificationTurnOff: '通知をオフにする',
  notificationEnabled: '通知をオンにしました',
  notificationDescription:
    '新しいエピソードが公開されたときや、エピソードがAI処理されて読めるようになったときに、メールでお知らせします。',
  notificationDisabled: '通知をオフにしました',
  unfollowTitle: 'このポッドキャストのフォローを解除しますか？',
  unfollowTitleShort: 'フォロー解除',
  unfollowDescription: 'ポッドキャストはライブラリから外れますが、エピソードは削除されません。',
  unfollowPrivateDescription:
    'これは非公開のポッドキャストです。フォロー解除後にもう一度聴くには、元のRSSフィードをインポートし直す必要があります。',
  copyRss: 'RSSをコピー',
  rssCopied: 'RSSフィードをコピーしました',
  originalLink: '元のページ',
  searchEpisodes: 'エピソードを検索',
  empty: 'このポッドキャストにはエピソードがありません。',
  pullLatest: '最新回を取得',
  pullEarlier: '過去の回を取得',
  latestSyncRequested: '最新のエピソードを取得しています。しばらくしてから、画面を下に引っ張って更新してください。',
  historySyncRequested: '過去のエピソードを探しています。しばらくしてから、画面を下に引っ張って更新してください。',
  syncFailed: 'エピソードの取得を開始できませんでした',
  filters: {
    All: 'すべて',
    Ready: '処理済み',
  },
  sort: {
    Newest: '新しい順',
    Oldest: '古い順',
  },
} satisfies Translation<typeof english>;
