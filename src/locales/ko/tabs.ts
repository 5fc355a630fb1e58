/*
 * Short Korean labels for the tabs, checked against the English keys.
 */
import type english from '../en/tabs';
import type { Translation } from '../translation';

export default {
  ask: '질문',
  home: '홈',
  library: '보관함',
  you: '내 정보',
} satisfies Translation<typeof english>;
