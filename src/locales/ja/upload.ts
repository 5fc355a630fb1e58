/**
 * Exports an empty object; no Japanese strings are defined here.
 */
export default {};
