/**
 * Korean legal notice, brand and sample email; the notice ends in a colon to introduce what
 * follows.
 */
export default {
  legalProceeding: '계속하면 다음 내용에 동의하는 것으로 간주됩니다:',
  brand: 'Sonivex',
  emailPlaceholder: 'you@example.com',
};
