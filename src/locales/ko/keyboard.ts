/*
 * Korean names for the keyboard shortcuts and the headings that group them. Scrolling has one text
 * that covers both directions and one for each direction, and paging follows the same pattern.
 */
import type english from '../en/keyboard';
import type { Translation } from '../translation';

export default {
  group: 'Sonivex',
  helpTitle: '키보드 단축키',
  showHelp: '키보드 단축키 보기',
  playPause: '재생 또는 일시정지',
  slower: '재생 속도 낮추기',
  faster: '재생 속도 높이기',
  createClip: '현재 위치에서 클립 만들기',
  followPlayback: '스크립트에서 재생 위치 따라가기',
  scrollTranscript: '스크립트 스크롤',
  pageTranscript: '스크립트를 한 페이지씩 스크롤',
  close: '플레이어 또는 창 닫기',
  scrollUp: '스크립트 위로 스크롤',
  scrollDown: '스크립트 아래로 스크롤',
  pageUp: '스크립트 한 페이지 위로 스크롤',
  pageDown: '스크립트 한 페이지 아래로 스크롤',
  sections: {
    playback: '재생',
    transcript: '스크립트',
    general: '일반',
  },
} satisfies Translation<typeof english>;
