/**
 * An empty object, so `zhHant.player` has no strings.
 */
export default {};
