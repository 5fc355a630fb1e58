/**
 * An empty table, so no Simplified Chinese text comes from here.
 */
export default {};
