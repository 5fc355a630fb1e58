/**
 * Holds one section name, kept in English as Shownotes.
 */
export default {
  sections: {
    shownotes: 'Shownotes',
  },
};
