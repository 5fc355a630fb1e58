/*
 * Korean labels for a diagnostics report that can be copied, and for refreshing the API cache. The
 * privacy notice promises that the report holds no passwords, session tokens or API keys, so a
 * field added to the report has to keep that promise.
 */
import type english from '../en/diagnostics';
import type { Translation } from '../translation';

export default {
  title: '진단 정보',
  open: '진단 정보 보기',
  app: '앱 버전',
  environment: '환경',
  apiHost: 'API 호스트',
  scheme: '앱 스킴',
  platform: '플랫폼',
  network: '네트워크',
  account: '계정 ID',
  sessionExpiry: '세션 만료',
  downloads: '다운로드한 에피소드',
  cachedQueries: '캐시된 API 쿼리',
  online: '온라인',
  offline: '오프라인',
  unknown: '알 수 없음',
  signedOut: '로그아웃됨',
  notAvailable: '정보 없음',
  privacyNotice: '이 보고서에는 비밀번호, 세션 토큰, API 키가 포함되지 않습니다.',
  copy: '진단 정보 복사',
  reportTitle: 'Sonivex 진단 정보',
  copiedTitle: '진단 정보를 복사했습니다',
  refreshCache: 'API 캐시 새로고침',
  cacheRefreshedTitle: 'API 캐시를 새로고침했습니다',
  variants: {
    production: '정식 버전',
    beta: 'Beta',
  },
} satisfies Translation<typeof english>;
