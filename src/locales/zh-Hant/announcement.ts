/*
 * Traditional Chinese labels for opening, by title, and closing an announcement.
 */
import type english from '../en/announcement';
import type { Translation } from '../translation';

export default {
  open: '開啟公告：{{title}}',
  dismiss: '關閉公告',
} satisfies Translation<typeof english>;
