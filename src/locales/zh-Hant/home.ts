/*
 * Traditional Chinese text for the home page's search, import and upload controls.
 */
import type english from '../en/home';
import type { Translation } from '../translation';

export default {
  brand: 'Sonivex',
  importAction: '匯入',
  readingCompanion: '深入聆聽，細細閱讀。',
  search: '搜尋 Podcast 和單集',
  searchPlaceholder: '搜尋 Podcast 和單集…',
  uploadAction: '上傳',
} satisfies Translation<typeof english>;
