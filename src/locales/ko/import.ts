/*
 * Korean texts for importing a podcast, an episode or an RSS feed by its link, from the sign-in
 * request and the link field to the result. Known causes of failure have their own message under
 * `errors`, while the top-level `failed` just advises trying later. A text under `notices` goes
 * with an import that worked but was made private because the feed asks for it.
 */
import type english from '../en/import';
import type { Translation } from '../translation';

/**
 * The quoted keys contain hyphens and have to match the English table letter for letter, or the
 * file no longer compiles. `invalidLink` and `errors['invalid-url']` share one wording, so change
 * them together.
 */
export default {
  title: '콘텐츠 가져오기',
  description: '팟캐스트나 에피소드 링크 또는 RSS 피드를 추가하세요.',
  signInDescription: '팟캐스트나 에피소드를 보관함에 추가하려면 로그인하세요.',
  link: '팟캐스트 또는 에피소드 링크',
  placeholder: 'https://…',
  paste: '붙여넣기',
  clear: '지우기',
  pasteEmpty: '클립보드가 비어 있습니다',
  invalidLink: 'http 또는 https로 시작하는 전체 링크를 입력하세요.',
  privateTitle: '비공개로 가져오기',
  privateDescription: '나만 이용할 수 있습니다.',
  action: 'Sonivex로 가져오기',
  rightsNotice: '이용하고 처리할 권한이 있는 콘텐츠만 가져오세요.',
  successTitle: '가져오기 완료',
  failedTitle: '가져오지 못했습니다',
  failed: '나중에 다시 시도해 주세요.',
  errors: {
    conflict: '이 콘텐츠는 Sonivex에 이미 있는 콘텐츠와 중복됩니다. 지원팀에 문의하세요.',
    'fetch-error': '이 링크를 불러오지 못했습니다. 나중에 다시 시도해 주세요.',
    'invalid-url': 'http 또는 https로 시작하는 전체 링크를 입력하세요.',
    'not-found': '이 콘텐츠를 찾지 못했습니다. 삭제되었거나 공개 RSS 피드가 없을 수 있습니다.',
    'private-content': '비공개 에피소드는 가져올 수 없습니다.',
    'public-import-unavailable': '이 팟캐스트는 공개로 가져올 수 없습니다.',
    'unsupported-content': '이 종류의 콘텐츠는 아직 가져올 수 없습니다.',
    'unsupported-url': '지원하지 않는 링크이며 RSS 피드도 읽지 못했습니다.',
  },
  notices: {
    'force-private': 'RSS 피드에 비공개로 표시되어 있어 비공개로 가져왔습니다.',
  },
  supportedSources: {
    action: '지원하는 링크',
    description: '팟캐스트, 에피소드 또는 RSS 피드 링크를 붙여넣으세요. 종류는 자동으로 확인합니다.',
    docsAction: '지원하는 링크 모두 보기',
    title: '지원하는 링크',
    items: {
      appleDescription: '팟캐스트 프로그램과 개별 에피소드',
      appleTitle: 'Apple Podcasts',
      rssDescription: '공개 또는 비공개 팟캐스트 RSS 피드 URL',
      rssTitle: 'RSS 피드',
      xiaoyuzhouDescription: '팟캐스트 프로그램과 개별 에피소드',
      xiaoyuzhouTitle: '샤오위저우 (Xiaoyuzhou)',
      youtubeDescription: '동영상, 라이브 스트림, 채널',
      youtubeTitle: 'YouTube',
    },
  },
  tabs: {
    opml: 'OPML 가져오기',
    url: 'URL로 가져오기',
  },
} satisfies Translation<typeof english>;
