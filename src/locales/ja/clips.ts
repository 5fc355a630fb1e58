/**
 * An empty object: no Japanese strings are defined under this namespace.
 */
export default {};
