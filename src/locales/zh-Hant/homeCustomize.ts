/*
 * Traditional Chinese labels for reordering and showing home sections, named by {{title}}.
 */
import type english from '../en/homeCustomize';
import type { Translation } from '../translation';

export default {
  moveDown: '將區塊下移',
  moveUp: '將區塊上移',
  reorder: '調整「{{title}}」的順序',
  title: '自訂首頁',
  toggle: '顯示「{{title}}」',
} satisfies Translation<typeof english>;
