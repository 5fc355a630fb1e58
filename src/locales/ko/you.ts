/*
 * Korean texts for the account and settings menu, where many entries pair a label with a line on
 * what lies behind it. `supportEmail` takes the address as a value, so the address itself is not
 * part of the translation.
 */
import type english from '../en/you';
import type { Translation } from '../translation';

export default {
  settings: '설정',
  hiddenEpisodes: '삭제한 에피소드',
  hiddenEpisodesDescription: '여기에서 보관함으로 복원할 수 있습니다.',
  exportTasksDescription: 'AI 분석과 함께 예약한 자동 내보내기',
  help: '도움말',
  helpDescription: '자주 묻는 질문, 문의하기, 커뮤니티',
  whatsNew: '새 소식',
  whatsNewDescription: 'Sonivex의 최신 소식을 읽어 보세요.',
  signOut: '로그아웃',
  accountFallback: 'Sonivex 계정',
  account: '계정',
  accountDescription: '프로필, 비밀번호, 계정 관리',
  connections: '연동',
  connectionsDescription: 'Notion, Readwise, Obsidian, Logseq, AI 앱',
  faq: '자주 묻는 질문',
  supportEmail: '{{email}}에 문의하기',
  discord: 'Discord 커뮤니티 참여',
  downloads: '다운로드',
} satisfies Translation<typeof english>;
