/**
 * Exports an empty object; this namespace has no Japanese strings of its own.
 */
export default {};
