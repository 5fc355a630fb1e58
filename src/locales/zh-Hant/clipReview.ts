/**
 * `sourceEpisode` joins podcast and episode names with a hyphen.
 */
export default {
  shortTitle: '回顧',
  sourceEpisode: '{{podcast}} - {{episode}}',
};
