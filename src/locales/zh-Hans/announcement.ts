/*
 * Simplified Chinese labels for opening an announcement, named by its title, or closing it.
 */
import type english from '../en/announcement';
import type { Translation } from '../translation';

export default {
  open: '打开公告：{{title}}',
  dismiss: '关闭公告',
} satisfies Translation<typeof english>;
