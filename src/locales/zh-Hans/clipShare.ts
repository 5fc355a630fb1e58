import type english from '../en/clipShare';
import type { Translation } from '../translation';

export default {
  title: '分享片段',
  publicLink: '公开链接',
  publicLinkDescription: '任何人都可以通过链接查看这个片段。图片中的二维码始终会打开单集中这个片段的位置。',
} satisfies Translation<typeof english>;
