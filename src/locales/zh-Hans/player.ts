/**
 * The default export is empty and defines no player text.
 */
export default {};
