/**
 * Korean message for a play queue that can't be saved, with no cause given.
 */
export default {
  saveErrors: {
    unknown: 'Sonivex가 이 재생 대기열을 저장할 수 없습니다.',
  },
};
