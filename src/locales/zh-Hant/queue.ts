/**
 * An empty object, so `zhHant.queue` has no strings.
 */
export default {};
