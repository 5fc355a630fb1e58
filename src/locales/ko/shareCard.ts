/*
 * Korean texts for copying or sharing a card image, with a message for devices that can't share
 * files.
 */
import type english from '../en/shareCard';
import type { Translation } from '../translation';

export default {
  copyImage: '이미지 복사',
  imageCopied: '복사됨',
  shareImage: '이미지 공유',
  shareLink: '링크 공유',
  failedTitle: '공유하지 못했습니다',
  failed: '공유 이미지를 만들지 못했습니다. 다시 시도해 주세요.',
  unavailable: '이 기기에서는 파일을 공유할 수 없습니다.',
} satisfies Translation<typeof english>;
