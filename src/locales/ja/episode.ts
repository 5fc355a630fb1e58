/**
 * Quote counts for chapters; both plural forms match, as Japanese doesn't inflect for number:
 * 3件の引用.
 */
export default {
  chapters: {
    quotesCount_one: '{{count}}件の引用',
    quotesCount_other: '{{count}}件の引用',
  },
};
