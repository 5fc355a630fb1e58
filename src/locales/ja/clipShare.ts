import type english from '../en/clipShare';
import type { Translation } from '../translation';

export default {
  title: 'クリップを共有',
  publicLink: '公開リンク',
  publicLinkDescription:
    'リンクを知っている人は誰でもこのクリップを見られます。画像のQRコードは、いつでもエピソードのこのクリップの位置を開きます。',
} satisfies Translation<typeof english>;
