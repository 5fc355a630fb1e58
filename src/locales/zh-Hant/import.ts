/*
 * Traditional Chinese text for importing a podcast or an episode, by link or through OPML. It
 * covers the input, the privacy choice, the outcome and the supported sources.
 */
import type english from '../en/import';
import type { Translation } from '../translation';

/**
 * The keys under `errors` and `notices` are codes and must not be translated. `failed` is the
 * message without a cause, while `errors` explains particular ones. `invalidLink` repeats the text
 * of `errors['invalid-url']`, so change them together.
 */
export default {
  title: '匯入內容',
  description: '加入 Podcast、單集或 RSS 的連結。',
  signInDescription: '登入後即可將 Podcast 或單集加入資料庫。',
  link: 'Podcast 或單集連結',
  placeholder: 'https://…',
  paste: '貼上',
  clear: '清除',
  pasteEmpty: '剪貼簿是空的',
  invalidLink: '請輸入以 http 或 https 開頭的完整連結。',
  privateTitle: '匯入為私人內容',
  privateDescription: '只有你的帳號能存取匯入的 Podcast。',
  action: '匯入到 Sonivex',
  rightsNotice: '請只匯入你有權存取和處理的內容。',
  successTitle: '匯入完成',
  failedTitle: '匯入失敗',
  failed: '無法匯入這個連結。',
  errors: {
    conflict: '這項內容和 Sonivex 現有的內容衝突，請聯絡客服。',
    'fetch-error': '無法取得這個連結的內容，請稍後再試。',
    'invalid-url': '請輸入以 http 或 https 開頭的完整連結。',
    'not-found': '找不到這項內容。可能已經下架，或沒有公開的 RSS 訂閱來源。',
    'private-content': '無法匯入私人單集。',
    'public-import-unavailable': '這個 Podcast 無法公開匯入。',
    'unsupported-content': '目前還不支援匯入這類內容。',
    'unsupported-url': '不支援這個連結，也無法從中讀取 RSS 訂閱來源。',
  },
  notices: {
    'force-private': 'RSS 訂閱來源標示為非公開，因此匯入為私人內容。',
  },
  supportedSources: {
    action: '支援的連結',
    description: '貼上 Podcast、單集或 RSS 訂閱來源的連結，Sonivex 會自動辨識。',
    docsAction: '查看所有支援的來源',
    title: '支援的連結',
    items: {
      appleDescription: 'Podcast 節目和個別單集',
      appleTitle: 'Apple Podcasts',
      rssDescription: '公開或私人 Podcast 的 RSS 訂閱網址',
      rssTitle: 'RSS 訂閱來源',
      xiaoyuzhouDescription: 'Podcast 節目和個別單集',
      xiaoyuzhouTitle: '小宇宙',
      youtubeDescription: '影片、直播和頻道',
      youtubeTitle: 'YouTube',
    },
  },
  tabs: {
    opml: '用 OPML 匯入',
    url: '用連結匯入',
  },
} satisfies Translation<typeof english>;
