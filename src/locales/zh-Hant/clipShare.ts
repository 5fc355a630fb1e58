import type english from '../en/clipShare';
import type { Translation } from '../translation';

export default {
  title: '分享片段',
  publicLink: '公開連結',
  publicLinkDescription: '知道連結的人都能查看這個片段。圖片上的 QR Code 一律會開啟單集中這個片段的位置。',
} satisfies Translation<typeof english>;
