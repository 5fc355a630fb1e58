import type english from '../en/clipShare';
import type { Translation } from '../translation';

export default {
  title: '클립 공유',
  publicLink: '공개 링크',
  publicLinkDescription:
    '링크가 있는 사람은 누구나 이 클립을 볼 수 있습니다. 이미지의 QR 코드는 언제나 에피소드의 이 클립 위치를 엽니다.',
} satisfies Translation<typeof english>;
