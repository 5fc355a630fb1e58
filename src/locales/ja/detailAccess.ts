import type english from '../en/detailAccess';
import type { Translation } from '../translation';

/**
 * The SignedOut variants tell a possible owner to log in, while the plain private texts state that
 * a different user imported the item. Swapping them would give the wrong advice.
 */
export default {
  privateTitle: 'アクセスできません',
  privateEpisode: 'このエピソードは、別のユーザーが非公開でインポートしたものです。',
  privatePodcast: 'このポッドキャストは、別のユーザーが非公開でインポートしたものです。',
  privateEpisodeSignedOut: 'このエピソードは非公開です。\n自分のものなら、ログインして見られます。',
  privatePodcastSignedOut: 'このポッドキャストは非公開です。\n自分のものなら、ログインして見られます。',
  copyrightTitle: '著作権による制限',
  copyrightEpisode: '著作権者の申し立てにより、\nこのエピソードは削除されました。',
  copyrightPodcast: '著作権者の申し立てにより、\nこのポッドキャストは削除されました。',
  rateLimitTitle: 'アクセス回数の上限に達しました',
  rateLimitDescription: 'しばらくしてからもう一度お試しください。',
} satisfies Translation<typeof english>;
