import type english from '../en/feedback';
import type { Translation } from '../translation';

export default {
  title: '의견 보내기',
  description: '아이디어나 개선할 점을 알려 주세요.',
  report: '문제 신고',
  loadError: '의견 양식을 불러오지 못했습니다. 연결을 확인하고 다시 시도해 주세요.',
  thanks: '감사합니다!',
  reviewDescription:
    '응원해 주셔서 정말 감사합니다. App Store에 리뷰를 남겨 주시겠어요? 팟캐스트를 좋아하는 더 많은 분께 Sonivex를 알리는 데 큰 도움이 됩니다.',
  leaveReview: '리뷰 남기기',
  noThanks: '괜찮습니다',
} satisfies Translation<typeof english>;
