/**
 * Holds one message, for a queue that could not be saved.
 */
export default {
  saveErrors: {
    unknown: 'Sonivex 无法保存此播放队列。',
  },
};
