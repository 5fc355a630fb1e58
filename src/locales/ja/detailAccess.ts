import type english from '../en/detailAccess';
import type { Translation } from '../translation';

export default {
  privateTitle: 'アクセスできません',
  privateEpisode: 'このエピソードは、別のユーザーが非公開でインポートしたものです。',
  privatePodcast: 'このポッドキャストは、別のユーザーが非公開でインポートしたものです。',
  privateEpisodeSignedOut: 'このエピソードは非公開です。自分の非公開コンテンツを見るにはログインしてください。',
  privatePodcastSignedOut: 'このポッドキャストは非公開です。自分の非公開コンテンツを見るにはログインしてください。',
  copyrightTitle: '著作権による制限',
  copyrightEpisode: 'このエピソードは、著作権者の申し立てにより削除されました。',
  copyrightPodcast: 'このポッドキャストは、著作権者の申し立てにより削除されました。',
  rateLimitTitle: 'アクセス回数の上限に達しました',
  rateLimitDescription: 'しばらくしてからもう一度お試しください。',
} satisfies Translation<typeof english>;
