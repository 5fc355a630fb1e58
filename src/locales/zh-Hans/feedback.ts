import type english from '../en/feedback';
import type { Translation } from '../translation';

export default {
  title: '反馈',
  description: '说说你的想法，或告诉我们哪里可以做得更好',
  report: '反馈问题',
  loadError: '无法加载反馈表单，请检查网络连接后重试',
  thanks: '谢谢你！',
  reviewDescription: '非常感谢你的支持！愿意在 App Store 给我们写个评价吗？这能让更多播客爱好者发现我们。',
  leaveReview: '写评价',
  noThanks: '不用了',
} satisfies Translation<typeof english>;
