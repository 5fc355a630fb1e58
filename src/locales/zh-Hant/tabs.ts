/*
 * Traditional Chinese labels for the four tabs.
 */
import type english from '../en/tabs';
import type { Translation } from '../translation';

export default {
  ask: '提問',
  home: '首頁',
  library: '資料庫',
  you: '我的',
} satisfies Translation<typeof english>;
