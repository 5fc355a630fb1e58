/**
 * Supplies the legal notice, brand and sample email; the notice ends in a colon because the agreed
 * items follow it.
 */
export default {
  legalProceeding: '続行すると、以下に同意したものとみなされます：',
  brand: 'Sonivex',
  emailPlaceholder: 'you@example.com',
};
