/*
 * Traditional Chinese text for the feedback form, including its loading error.
 */
import type english from '../en/feedback';
import type { Translation } from '../translation';

export default {
  title: '意見回饋',
  description: '分享你的想法和建議。',
  report: '回報問題',
  loadError: '無法載入意見回饋表單，請檢查網路連線後再試一次。',
} satisfies Translation<typeof english>;
