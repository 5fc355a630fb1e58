/**
 * An empty object; no Japanese strings are defined for this namespace.
 */
export default {};
