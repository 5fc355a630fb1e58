/*
 * Korean texts for a search with two sources: results within Sonivex and podcasts found on the
 * web, which the listener can add. For input that looks like a podcast or episode link,
 * `importDetected` and `importLink` offer an import.
 */
import type english from '../en/search';
import type { Translation } from '../translation';

export default {
  updatedAt: '{{date}} 업데이트',
  addContentTitle: '내 콘텐츠 추가하기',
  clearRecent: '지우기',
  description: '팟캐스트와 에피소드를 찾아보세요.',
  directoryAddFailed: '이 팟캐스트를 추가하지 못했습니다. 다시 시도해 주세요.',
  directoryAddHint: '이 팟캐스트를 Sonivex에 추가합니다',
  directoryTitle: '웹에서 찾은 팟캐스트',
  episodes: '에피소드',
  importAction: '링크 가져오기',
  importActionHint: '팟캐스트, 에피소드, YouTube 또는 RSS 링크 붙여넣기',
  importDetected: '팟캐스트 또는 에피소드 링크인 것 같습니다.',
  importLink: '확인하고 가져오기',
  inSonivexTitle: 'Sonivex 검색 결과',
  keepTyping: '입력하는 대로 결과가 표시됩니다.',
  placeholder: '팟캐스트와 에피소드 검색',
  podcasts: '팟캐스트',
  recentTitle: '최근 검색어',
  removeRecent: '검색 기록에서 {{term}} 삭제',
  title: '검색',
  uploadAction: '오디오 업로드',
  uploadActionHint: '녹음 파일이나 오디오 파일 가져오기',
} satisfies Translation<typeof english>;
