/*
 * Korean strings for listening in a car, covering browsing, clip saving, speed and playback
 * errors. Signing in, processing an episode and clearing a full queue are all referred to the
 * phone.
 */
import type english from '../en/car';
import type { Translation } from '../translation';

/**
 * seeAllGroup puts the group name first without a particle, so any name fits: 인기 gives 인기 모두 보기.
 * savedNeedsProcessing confirms the save and adds that AI analysis is needed to complete the clip.
 */
export default {
  home: '홈',
  continueListening: '이어 듣기',
  queue: '재생 대기열',
  popular: '인기',
  seeAllGroup: '{{group}} 모두 보기',
  starred: '별표 표시한 에피소드',
  podcasts: '팟캐스트',
  episodeLists: '에피소드 목록',
  podcastLists: '팟캐스트 목록',
  downloads: '다운로드',
  recentClips: '최근 클립',
  clipLists: '클립 목록',
  more: '더 보기',
  loading: '불러오는 중…',
  empty: '재생할 오디오가 없습니다',
  save: '클립 만들기',
  saved: '저장했습니다',
  saveFailed: '저장하지 못했습니다. 다시 시도해 주세요.',
  speed: '재생 속도',
  signIn: '휴대전화에서 로그인하세요',
  savedNeedsProcessing: '클립을 저장했습니다. 휴대전화에서 이 에피소드를 AI로 분석하면 클립이 완성됩니다.',
  queueFull: '재생 대기열이 가득 찼습니다. 휴대전화에서 정리하세요.',
  unavailable: '이 오디오를 재생할 수 없습니다.',
  network: '연결할 수 없습니다. 다시 시도해 주세요.',
} satisfies Translation<typeof english>;
