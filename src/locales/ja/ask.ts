/**
 * Holds a single title, kept in Latin script in the Japanese set.
 */
export default {
  title: 'Ask Sonivex',
};
