/*
 * Korean texts for scheduling an export that runs once the AI analysis ends. An export that is
 * already scheduled gets the `reused` texts rather than an error. `errors.unavailable` also makes
 * clear that no analysis was started.
 */
import type english from '../en/processExport';
import type { Translation } from '../translation';

/**
 * `notReady` tells, for each destination, what to connect before scheduling; Notion also needs a
 * chosen database.
 */
export default {
  description:
    'AI 분석이 끝나면 “{{title}}” 에피소드를 자동으로 내보냅니다. 예약한 뒤에는 이 화면을 나가도 괜찮습니다.',
  destination: '보낼 곳',
  failedTitle: '내보내기를 예약하지 못했습니다',
  originalLanguage: '요약, 목차, 키워드, 하이라이트를 포함해 원본 언어로 내보냅니다.',
  processAction: '분석하고 내보내기',
  whenReadyAction: '완료되면 내보내기',
  scheduledTitle: '자동 내보내기를 예약했습니다',
  scheduledDescription: '이 화면을 나가도 괜찮습니다. 내보내기는 백그라운드에서 계속됩니다.',
  reusedTitle: '자동 내보내기가 이미 예약되어 있습니다',
  reusedDescription: '옵션과 상태는 ‘내보내기 작업’에서 확인하세요.',
  viewTasks: '작업 보기',
  destinations: {
    notion: 'Notion',
    obsidian: 'Obsidian',
    reader: 'Reader',
  },
  errors: {
    unavailable: '이 에피소드를 이용할 수 없습니다. 분석은 시작되지 않았습니다.',
    unknown: '나중에 다시 시도해 주세요.',
  },
  notReady: {
    notion: '예약하려면 먼저 Notion을 연동하고 데이터베이스를 선택하세요.',
    obsidian: '예약하려면 먼저 ‘연동’에서 Sonivex Obsidian 플러그인을 연동하세요.',
    reader: '예약하려면 먼저 Readwise를 연동하세요.',
  },
} satisfies Translation<typeof english>;
