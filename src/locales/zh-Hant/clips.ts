/**
 * An empty object, so `zhHant.clips` has no strings.
 */
export default {};
