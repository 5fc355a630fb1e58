/*
 * Japanese headings for the home sections, each group holding a title, a description and a text
 * for when the section is empty.
 */
import type english from '../en/homeSections';
import type { Translation } from '../translation';

/**
 * Group names such as foryou and mypodcasts are lookup keys, so translate the values and leave the
 * keys alone. The empty texts come in two kinds: foryou, myepisodes and mypodcasts say what will
 * fill the section, such as following a podcast, while the others just say there is nothing at
 * present.
 */
export default {
  collections: {
    title: 'コレクション',
    description: 'Sonivexが選んだテーマ別の特集です。',
    empty: '現在、コレクションはありません。',
  },
  episodes: {
    title: '人気のエピソード',
    description: 'Sonivexで人気の音声エピソードです。',
    empty: '現在、人気のエピソードはありません。',
  },
  foryou: {
    title: 'おすすめ',
    description: '聴いた内容をもとにしたおすすめです。',
    empty: 'エピソードを聴いたり保存したりすると、おすすめが表示されます。',
  },
  latest: {
    title: '最新のエピソード',
    description: '最近AI処理したエピソードです。',
    empty: '現在、新しくAIで処理されたエピソードはありません。',
  },
  myepisodes: {
    title: 'フォロー中の新着',
    description: '新しく公開されたエピソードです。',
    empty: 'フォロー中のポッドキャストに新しいエピソードが出ると、ここに表示されます。',
  },
  mypodcasts: {
    title: 'マイポッドキャスト',
    description: 'フォロー中のポッドキャストです。',
    empty: 'ポッドキャストをフォローすると、ここに表示されます。',
  },
  podcasts: {
    title: '人気のポッドキャスト',
    description: 'Sonivexで人気のポッドキャストです。',
    empty: '現在、人気のポッドキャストはありません。',
  },
} satisfies Translation<typeof english>;
