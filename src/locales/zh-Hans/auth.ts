/**
 * A brand name and a sample email, both listed in `NAMES` as untranslated.
 */
export default {
  brand: 'Sonivex',
  emailPlaceholder: 'you@example.com',
};
