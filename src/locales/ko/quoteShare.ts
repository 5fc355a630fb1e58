/*
 * Korean texts for sharing or editing a highlight and sending it to Readwise. A missing connection
 * and a failed send have separate messages, because the first needs setting up and the second a
 * later retry.
 */
import type english from '../en/quoteShare';
import type { Translation } from '../translation';

export default {
  title: '하이라이트 공유',
  edit: '텍스트 편집',
  editTitle: '하이라이트 편집',
  sendToReadwise: 'Readwise로 보내기',
  readwiseSentTitle: 'Readwise로 보냈습니다',
  readwiseSentDescription: '이 하이라이트가 Readwise 라이브러리에 추가되었습니다.',
  readwiseNotConnected: '하이라이트를 보내려면 먼저 Readwise를 연동하세요.',
  readwiseFailed: 'Readwise에서 이 하이라이트를 받지 못했습니다. 나중에 다시 시도해 주세요.',
  readwiseFailedTitle: 'Readwise로 보내지 못했습니다',
} satisfies Translation<typeof english>;
