/*
 * Japanese home screen text. search names both podcasts and episodes, while the shorter
 * searchPlaceholder mentions podcasts alone.
 */
import type english from '../en/home';
import type { Translation } from '../translation';

export default {
  brand: 'Sonivex',
  importAction: 'インポート',
  readingCompanion: '深く聴き、じっくり読む。',
  search: 'ポッドキャストやエピソードを検索',
  searchPlaceholder: 'ポッドキャストを検索…',
  uploadAction: 'アップロード',
} satisfies Translation<typeof english>;
