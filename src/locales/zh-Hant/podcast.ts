/**
 * An empty object, so `zhHant.podcast` has no strings.
 */
export default {};
