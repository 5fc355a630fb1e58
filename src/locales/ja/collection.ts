import type english from '../en/collection';
import type { Translation } from '../translation';

export default {
  addAll: 'すべて再生キューに追加',
  addedDescription: '{{count}}件のエピソードを再生キューに追加しました。',
  episodes: '{{count}}件のエピソード',
  notFound: 'コレクションを表示できません。',
  overline: '特集コレクション',
  browseDescription: 'Sonivexが選んだテーマ別の特集です。',
  browseTitle: 'コレクション',
  empty: '現在、コレクションはありません。',
  descriptionMore: 'もっと見る',
  saveToList: 'リストに保存',
  saveToListDescription: 'このコレクションの{{count}}件のエピソードを、すべてエピソードリストに追加します。',
  savedToList: '{{count}}件のエピソードを「{{name}}」に追加しました。',
  savedToListWithExisting:
    '{{count}}件のエピソードを「{{name}}」に追加しました。{{existing}}件はすでに入っていました。',
  alreadyAllInList: 'すべてのエピソードがすでに「{{name}}」に入っています。',
  showDescription: 'コレクションの説明を表示',
} satisfies Translation<typeof english>;
