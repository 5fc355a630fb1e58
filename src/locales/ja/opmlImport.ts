/**
 * Exports an empty object; this namespace holds no Japanese strings.
 */
export default {};
