/*
 * Simplified Chinese texts for customising the home screen, with the section's title in quotation
 * marks.
 */
import type english from '../en/homeCustomize';
import type { Translation } from '../translation';

export default {
  moveDown: '下移版块',
  moveUp: '上移版块',
  reorder: '调整“{{title}}”的顺序',
  title: '自定义首页',
  toggle: '显示“{{title}}”',
} satisfies Translation<typeof english>;
