/**
 * Simplified Chinese texts for clip review; the source line joins podcast and episode.
 */
export default {
  shortTitle: '回顾',
  sourceEpisode: '{{podcast}} - {{episode}}',
};
