/**
 * Exports an empty object, leaving this namespace without Japanese strings.
 */
export default {};
