/**
 * Exports an empty object, so it holds no strings.
 */
export default {};
