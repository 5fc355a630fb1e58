/**
 * Exports an empty object, so this namespace defines no Japanese strings.
 */
export default {};
