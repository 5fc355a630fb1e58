export default {
  brand: 'Sonivex',
  importAction: 'Import',
  readingCompanion: 'Listen deeply. Read thoughtfully.',
  search: 'Search podcasts and episodes',
  searchAction: 'Search',
  searchPlaceholder: 'Search podcasts and episodes…',
  uploadAction: 'Upload',
  rail: {
    scrollLeft: 'Scroll left',
    scrollRight: 'Scroll right',
  },
} as const;
