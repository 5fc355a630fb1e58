/**
 * Korean texts for clip review; the source line joins podcast and episode with a dash.
 */
export default {
  shortTitle: '복습',
  sourceEpisode: '{{podcast}} - {{episode}}',
};
