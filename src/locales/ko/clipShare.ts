/*
 * Korean texts for sharing a clip, whose description says that the QR code works even while the
 * public link is off.
 */
import type english from '../en/clipShare';
import type { Translation } from '../translation';

export default {
  title: '클립 공유',
  publicLink: '공개 링크',
  publicLinkDescription:
    '링크가 있으면 누구나 볼 수 있습니다. 이미지의 QR 코드는 꺼져 있을 때도 에피소드의 이 위치로 연결됩니다.',
} satisfies Translation<typeof english>;
