/*
 * Traditional Chinese text for copying and sharing an image or a link.
 */
import type english from '../en/shareCard';
import type { Translation } from '../translation';

/**
 * Only `failed` suggests trying again.
 */
export default {
  copyImage: '複製圖片',
  imageCopied: '已複製圖片',
  shareImage: '分享圖片',
  shareLink: '分享連結',
  failedTitle: '無法分享',
  failed: '無法產生分享圖片，請再試一次。',
  unavailable: '這部裝置無法分享檔案。',
} satisfies Translation<typeof english>;
