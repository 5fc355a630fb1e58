/**
 * Holds just a suggestion tag and the title.
 */
export default {
  suggestionTagFour: '找主題',
  title: 'Ask Sonivex',
};
