/*
 * Japanese labels for opening and closing an announcement; open needs a {{title}} value.
 */
import type english from '../en/announcement';
import type { Translation } from '../translation';

export default {
  open: 'お知らせを開く：{{title}}',
  dismiss: 'お知らせを閉じる',
} satisfies Translation<typeof english>;
