/**
 * Simplified Chinese episode texts; both plural forms of the quote count read alike.
 */
export default {
  chapters: {
    quotesCount_one: '{{count}} 条金句',
    quotesCount_other: '{{count}} 条金句',
  },
  sections: {
    shownotes: 'Shownotes',
  },
};
