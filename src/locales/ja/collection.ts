/*
 * Japanese text for themed episode collections: browsing them, queueing all their episodes and
 * saving them to a list. Result messages come in count-suffixed pairs, and the save results tell
 * newly added episodes from those already in the list.
 */
import type english from '../en/collection';
import type { Translation } from '../translation';

/**
 * The _one and _other forms are identical because Japanese nouns don't change with number, so edit
 * both halves of a pair together. The WithOneExisting and WithExisting texts match as well. With
 * count 3, name 朝 and existing 2, the message reads 3件のエピソードを「朝」に追加しました。2件はすでに入っていました。 When there
 * is nothing new to add, alreadyAllInList says so without a count.
 */
export default {
  addAll: 'すべて再生キューに追加',
  addedDescription_one: '{{count}}件のエピソードを再生キューに追加しました',
  addedDescription_other: '{{count}}件のエピソードを再生キューに追加しました',
  episodes_one: '{{count}}件のエピソード',
  episodes_other: '{{count}}件のエピソード',
  notFound: 'コレクションを表示できません。',
  overline: '特集コレクション',
  browseDescription: 'Sonivexが選んだテーマ別の特集です。',
  browseTitle: 'コレクション',
  empty: '現在、コレクションはありません。',
  descriptionMore: 'もっと見る',
  saveToList: 'リストに保存',
  saveToListDescription_one: 'このコレクションの{{count}}件のエピソードを、すべてエピソードリストに追加します。',
  saveToListDescription_other: 'このコレクションの{{count}}件のエピソードを、すべてエピソードリストに追加します。',
  savedToList_one: '{{count}}件のエピソードを「{{name}}」に追加しました',
  savedToList_other: '{{count}}件のエピソードを「{{name}}」に追加しました',
  savedToListWithExisting_one:
    '{{count}}件のエピソードを「{{name}}」に追加しました。{{existing}}件はすでに入っていました。',
  savedToListWithExisting_other:
    '{{count}}件のエピソードを「{{name}}」に追加しました。{{existing}}件はすでに入っていました。',
  savedToListWithOneExisting_one:
    '{{count}}件のエピソードを「{{name}}」に追加しました。{{existing}}件はすでに入っていました。',
  savedToListWithOneExisting_other:
    '{{count}}件のエピソードを「{{name}}」に追加しました。{{existing}}件はすでに入っていました。',
  alreadyAllInList: 'すべてのエピソードがすでに「{{name}}」に入っています',
  showDescription: 'コレクションの説明を表示',
} satisfies Translation<typeof english>;
