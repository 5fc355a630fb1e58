/*
 * Japanese labels for the four tabs, with you shown as マイページ.
 */
import type english from '../en/tabs';
import type { Translation } from '../translation';

export default {
  ask: '質問',
  home: 'ホーム',
  library: 'ライブラリ',
  you: 'マイページ',
} satisfies Translation<typeof english>;
