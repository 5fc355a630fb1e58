/*
 * Korean texts for customising the home screen; `reorder` and `toggle` name the section they act
 * on through `title`.
 */
import type english from '../en/homeCustomize';
import type { Translation } from '../translation';

export default {
  moveDown: '섹션을 아래로 이동',
  moveUp: '섹션을 위로 이동',
  reorder: '{{title}} 순서 변경',
  title: '홈 맞춤 설정',
  toggle: '{{title}} 표시',
} satisfies Translation<typeof english>;
