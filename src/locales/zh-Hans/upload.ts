/**
 * An empty object; no upload text is defined here.
 */
export default {};
