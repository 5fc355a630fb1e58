/**
 * An empty object, so `zhHant.lists` has no strings.
 */
export default {};
