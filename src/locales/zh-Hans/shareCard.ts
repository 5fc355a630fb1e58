/*
 * Simplified Chinese text for sharing an image or a link.
 */
import type english from '../en/shareCard';
import type { Translation } from '../translation';

/**
 * `unavailable` concerns the device, `failed` the image.
 */
export default {
  copyImage: '复制图片',
  imageCopied: '已复制图片',
  shareImage: '分享图片',
  shareLink: '分享链接',
  failedTitle: '无法分享',
  failed: '无法生成分享图片，请重试',
  unavailable: '这台设备无法分享文件',
} satisfies Translation<typeof english>;
