/*
 * Japanese labels for reordering and showing home sections; {{title}} takes the section name, as
 * in 「おすすめ」を表示.
 */
import type english from '../en/homeCustomize';
import type { Translation } from '../translation';

export default {
  moveDown: 'セクションを下に移動',
  moveUp: 'セクションを上に移動',
  reorder: '「{{title}}」を並べ替え',
  title: 'ホームをカスタマイズ',
  toggle: '「{{title}}」を表示',
} satisfies Translation<typeof english>;
