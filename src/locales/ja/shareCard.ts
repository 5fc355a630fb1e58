/*
 * Japanese text for copying or sharing an image or link. failed means the image couldn't be
 * created, while unavailable means the device can't share files.
 */
import type english from '../en/shareCard';
import type { Translation } from '../translation';

export default {
  copyImage: '画像をコピー',
  imageCopied: 'コピーしました',
  shareImage: '画像を共有',
  shareLink: 'リンクを共有',
  failedTitle: '共有できませんでした',
  failed: '共有用の画像を作成できませんでした。もう一度お試しください。',
  unavailable: 'このデバイスではファイルを共有できません。',
} satisfies Translation<typeof english>;
