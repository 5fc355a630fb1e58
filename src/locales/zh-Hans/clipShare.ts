/*
 * Simplified Chinese texts for sharing a clip; the QR code is said to work whether or not the link
 * is public.
 */
import type english from '../en/clipShare';
import type { Translation } from '../translation';

export default {
  title: '分享片段',
  publicLink: '公开链接',
  publicLinkDescription:
    '任何人都可以通过链接查看这个片段。无论是否公开，扫描图片中的二维码都会打开单集，并跳到这个片段。',
} satisfies Translation<typeof english>;
