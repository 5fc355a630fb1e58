/*
 * Japanese text for adding content by link: the form, the private option, the outcome and the
 * supported sources. Failures have a general message and more specific ones under errors, while
 * notices holds a remark about an import that succeeded but was made private.
 */
import type english from '../en/import';
import type { Translation } from '../translation';

/**
 * Keys such as 'fetch-error' are quoted because a hyphen isn't allowed in a bare property name;
 * they are looked up by exact spelling, so only the values may be reworded. The 'invalid-url' text
 * repeats invalidLink word for word, and a change to one belongs in the other too. 'not-found'
 * gives two possible causes, deletion or no public RSS feed. 'force-private' explains that the
 * feed itself is marked private, so it doesn't suggest another try.
 */
export default {
  title: 'コンテンツをインポート',
  description: 'ポッドキャスト、エピソード、\nRSSフィードのリンクを追加します。',
  signInDescription: 'ポッドキャストやエピソードをライブラリに追加するにはログインしてください。',
  link: 'インポートするリンク',
  placeholder: 'https://…',
  paste: '貼り付け',
  clear: 'クリア',
  pasteEmpty: 'クリップボードは空です',
  invalidLink: 'http://またはhttps://で始まるリンクを、省略せずに入力してください。',
  privateTitle: '非公開でインポート',
  privateDescription: '自分だけが利用できます。',
  action: 'Sonivexにインポート',
  rightsNotice: '利用と処理が許可されているものだけを\nインポートしてください。',
  successTitle: 'インポート完了',
  failedTitle: 'インポートできませんでした',
  failed: 'しばらくしてからもう一度お試しください。',
  errors: {
    conflict: 'このコンテンツは、Sonivexにすでにあるコンテンツと重複しています。サポートにお問い合わせください。',
    'fetch-error': 'リンク先を読み込めませんでした。しばらくしてからもう一度お試しください。',
    'invalid-url': 'http://またはhttps://で始まるリンクを、省略せずに入力してください。',
    'not-found': 'このコンテンツが見つかりませんでした。削除されたか、公開RSSフィードがない可能性があります。',
    'private-content': '非公開のエピソードはインポートできません。',
    'public-import-unavailable': 'このポッドキャストは公開でインポートできません。',
    'unsupported-content': 'この種類のコンテンツにはまだ対応していません。',
    'unsupported-url': 'このリンクには対応していません。RSSフィードも読み取れませんでした。',
  },
  notices: {
    'force-private': 'RSSフィードで非公開とされているため、非公開でインポートしました。',
  },
  supportedSources: {
    action: '対応しているリンク',
    description: 'ポッドキャスト、エピソード、RSSフィードのリンクを貼り付けてください。種類は自動で判別されます。',
    docsAction: '対応しているリンクをすべて見る',
    title: '対応しているリンク',
    items: {
      appleDescription: 'ポッドキャスト番組と個別のエピソード',
      appleTitle: 'Apple Podcasts',
      rssDescription: '公開・非公開ポッドキャストのフィード',
      rssTitle: 'RSSフィード',
      xiaoyuzhouDescription: 'ポッドキャスト番組と個別のエピソード',
      xiaoyuzhouTitle: '小宇宙（Xiaoyuzhou）',
      youtubeDescription: '動画、ライブ配信、チャンネル',
      youtubeTitle: 'YouTube',
    },
  },
  tabs: {
    opml: 'OPML',
    url: 'リンク',
  },
} satisfies Translation<typeof english>;
