/**
 * An empty object, so `zhHant.downloads` has no strings.
 */
export default {};
