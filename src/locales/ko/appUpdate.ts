/*
 * Korean wording for checking for, announcing and downloading an app update, including the choice
 * of update channel.
 */
import type english from '../en/appUpdate';
import type { Translation } from '../translation';

/**
 * versionLabel closes up the bracket: version 2.1 with build 45 reads 버전 2.1(45).
 */
export default {
  channel: '업데이트 채널',
  channelPreview: '미리보기 버전',
  channelStable: '안정화 버전',
  check: '업데이트 확인',
  upToDate: '최신 버전입니다.',
  checkFailed: '업데이트를 확인하지 못했습니다. 나중에 다시 시도해 주세요.',
  title: '새 버전이 있습니다',
  versionLabel: '버전 {{version}}({{build}})',
  whatsNew: '업데이트 내용',
  installHint: '브라우저에서 업데이트를 다운로드합니다. 다운로드한 파일을 열어 설치하세요.',
  download: '업데이트 다운로드',
  later: '나중에 알림',
} satisfies Translation<typeof english>;
