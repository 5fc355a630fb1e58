import type english from '../en/clipShare';
import type { Translation } from '../translation';

export default {
  title: '클립 공유',
  publicLink: '공개 링크',
  publicLinkDescription:
    '링크가 있는 사람은 누구나 이 클립을 볼 수 있습니다. 이미지의 QR 코드를 스캔하면 공개 여부와 관계없이 에피소드가 이 클립 위치에서 열립니다.',
} satisfies Translation<typeof english>;
