/*
 * Korean texts that send app users to the web console, since the app doesn't offer it: they can
 * copy its URL, open the browser or put it off.
 */
import type english from '../en/enterpriseConsole';
import type { Translation } from '../translation';

export default {
  title: 'Enterprise Console',
  description: '공유 API 액세스 토큰, 웹훅 설정, 사용량, 결제를 관리합니다.',
  promptTitle: 'Enterprise Console은 웹에서 사용하세요',
  promptDescription:
    '아직 앱에서는 Enterprise Console을 사용할 수 없습니다. 브라우저에서 이 주소를 열어 공유 액세스 토큰, 웹훅, 사용량, 결제를 관리하세요.',
  copyUrl: 'URL 복사',
  copied: '복사됨',
  openWeb: '브라우저에서 열기',
  notNow: '나중에',
} satisfies Translation<typeof english>;
