/**
 * An empty object, so `zhHant.clipExport` has no strings.
 */
export default {};
