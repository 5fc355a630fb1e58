/**
 * An empty object, so no Japanese strings come from this namespace.
 */
export default {};
