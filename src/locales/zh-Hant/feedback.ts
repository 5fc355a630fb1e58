import type english from '../en/feedback';
import type { Translation } from '../translation';

export default {
  title: '意見回饋',
  description: '分享想法，或告訴我們哪裡可以更好。',
  report: '回報問題',
  loadError: '無法載入意見回饋表單，請檢查網路連線後再試一次。',
  thanks: '謝謝你！',
  reviewDescription: '非常感謝你的支持！願意在 App Store 幫我們寫個評論嗎？這能讓更多 Podcast 愛好者認識我們。',
  leaveReview: '撰寫評論',
  noThanks: '不用了',
} satisfies Translation<typeof english>;
