/*
 * Japanese text for sharing a clip by public link. The description also explains that the QR code
 * on the image opens the episode at this position even while the link is off.
 */
import type english from '../en/clipShare';
import type { Translation } from '../translation';

export default {
  title: 'クリップを共有',
  publicLink: '公開リンク',
  publicLinkDescription:
    'リンクがあれば誰でも見られます。\n画像のQRコードからは、オフのときも\nエピソードのこの位置を開けます。',
} satisfies Translation<typeof english>;
