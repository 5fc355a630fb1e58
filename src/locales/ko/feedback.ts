/*
 * Korean texts for sending feedback, including the message for a form that fails to load.
 */
import type english from '../en/feedback';
import type { Translation } from '../translation';

export default {
  title: '의견 보내기',
  description: '아이디어나 개선할 점을 알려 주세요.',
  report: '문제 신고',
  loadError: '의견 양식을 불러오지 못했습니다. 연결을 확인하고 다시 시도해 주세요.',
} satisfies Translation<typeof english>;
