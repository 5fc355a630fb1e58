/**
 * Holds the home screen's brand, tagline, search texts and action labels.
 */
export default {
  brand: 'Sonivex',
  importAction: 'Import',
  readingCompanion: 'Listen deeply. Read thoughtfully.',
  search: 'Search podcasts and episodes',
  searchPlaceholder: 'Search podcasts and episodes…',
  uploadAction: 'Upload',
} as const;
