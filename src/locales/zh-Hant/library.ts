/**
 * An empty object, so `zhHant.library` has no strings.
 */
export default {};
