/**
 * Simplified Chinese texts for asking questions; the title keeps its English name.
 */
export default {
  suggestionTagFour: '找主题',
  title: 'Ask Sonivex',
};
