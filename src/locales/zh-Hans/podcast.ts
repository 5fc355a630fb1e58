/**
 * No podcast strings are defined in this empty object.
 */
export default {};
