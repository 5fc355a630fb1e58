/**
 * An empty object, so `zhHant.opmlImport` has no strings.
 */
export default {};
