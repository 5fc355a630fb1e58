/**
 * An empty table, so no Korean text comes from here.
 */
export default {};
