/**
 * Message for a playback queue that couldn't be saved, filed under the reason unknown.
 */
export default {
  saveErrors: {
    unknown: 'Sonivexはこの再生キューを保存できませんでした。',
  },
};
