/**
 * An empty object, so `zhHant.upload` has no strings.
 */
export default {};
