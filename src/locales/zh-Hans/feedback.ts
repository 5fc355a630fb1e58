/*
 * Simplified Chinese texts for feedback, with advice for a form that fails to load.
 */
import type english from '../en/feedback';
import type { Translation } from '../translation';

export default {
  title: '反馈',
  description: '说说你的想法和改进建议',
  report: '反馈问题',
  loadError: '无法加载反馈表单，请检查网络连接后重试',
} satisfies Translation<typeof english>;
