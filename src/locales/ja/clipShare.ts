import type english from '../en/clipShare';
import type { Translation } from '../translation';

export default {
  title: 'クリップを共有',
  publicLink: '公開リンク',
  publicLinkDescription:
    'リンクを知っている人は誰でもこのクリップを見られます。画像のQRコードからは、公開していなくても、エピソードのこのクリップの位置を開けます。',
} satisfies Translation<typeof english>;
