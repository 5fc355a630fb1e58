/**
 * Review label plus a source line joining two names with a hyphen: podcast A and episode B give A
 * - B.
 */
export default {
  shortTitle: '復習',
  sourceEpisode: '{{podcast}} - {{episode}}',
};
