/**
 * An empty object: no list strings are defined here.
 */
export default {};
