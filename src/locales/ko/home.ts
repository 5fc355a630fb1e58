/*
 * Korean texts for the home screen; the search label and its placeholder differ just in the
 * closing ellipsis.
 */
import type english from '../en/home';
import type { Translation } from '../translation';

export default {
  brand: 'Sonivex',
  importAction: '가져오기',
  readingCompanion: '깊이 듣고, 찬찬히 읽다.',
  search: '팟캐스트와 에피소드 검색',
  searchPlaceholder: '팟캐스트와 에피소드 검색…',
  uploadAction: '업로드',
} satisfies Translation<typeof english>;
