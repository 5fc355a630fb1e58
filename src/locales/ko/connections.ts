/**
 * A sample token for the Readwise field, not a working one.
 */
export default {
  readwiseTokenPlaceholder: 'aBcD1234…',
};
