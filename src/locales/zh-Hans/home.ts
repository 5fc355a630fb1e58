/*
 * Simplified Chinese texts for the home screen; the search placeholder repeats the label with an
 * ellipsis.
 */
import type english from '../en/home';
import type { Translation } from '../translation';

export default {
  brand: 'Sonivex',
  importAction: '导入',
  readingCompanion: '深度聆听，用心阅读',
  search: '搜索播客和单集',
  searchPlaceholder: '搜索播客和单集…',
  uploadAction: '上传',
} satisfies Translation<typeof english>;
