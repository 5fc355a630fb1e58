/*
 * Korean announcement labels; {{title}} follows a colon, so no particle has to agree with it.
 */
import type english from '../en/announcement';
import type { Translation } from '../translation';

export default {
  open: '공지 열기: {{title}}',
  dismiss: '공지 닫기',
} satisfies Translation<typeof english>;
