/*
 * Traditional Chinese text for sharing a clip.
 */
import type english from '../en/clipShare';
import type { Translation } from '../translation';

/**
 * The description tells users that the link is public.
 */
export default {
  title: '分享片段',
  publicLink: '公開連結',
  publicLinkDescription: '知道連結的人都能查看這個片段。掃描圖片上的 QR Code，一律會從這個片段的位置開啟單集。',
} satisfies Translation<typeof english>;
