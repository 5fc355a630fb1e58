/*
 * Korean text for chatting about an episode, from the empty state and message box to clearing the
 * history and failed answers. The starters offer ready-made questions, each with a title, a
 * subtitle and the question itself.
 */
import type english from '../en/chat';
import type { Translation } from '../translation';

/**
 * Each prompt is a complete request to the assistant, and the actions one speaks as the user (제가),
 * so keep that voice when rewording. Subtitle and prompt should promise the same thing: actions
 * says 3~5단계 in both, and moments mentions 시간 표시 in both. clearDescription states that the
 * deletion is permanent and covers this episode's saved messages.
 */
export default {
  title: '에피소드 채팅',
  emptyTitle: '이 에피소드에 대해 무엇이든 물어보세요',
  emptyHint: '스크립트를 바탕으로 답하며, 탭하면 바로 들을 수 있는 시간 표시를 함께 보여 줍니다.',
  suggestedTitle: '추천 질문',
  placeholder: '이 에피소드에 대해 질문하기…',
  send: '보내기',
  stop: '중지',
  thinking: '생각 중…',
  copyLabel: '복사',
  copy: '답변 복사',
  copied: '복사됨',
  scrollToBottom: '최신 메시지로 이동',
  clear: '지우기',
  clearTitle: '채팅 기록을 지울까요?',
  clearDescription: '이 에피소드에 저장된 모든 메시지가 영구적으로 삭제됩니다.',
  failedTitle: '답변하지 못했습니다',
  failedMessage: '답변을 완성하지 못했습니다. 다시 시도해 주세요.',
  signInDescription: '이 에피소드에 대해 채팅하려면 로그인하세요.',
  starters: {
    moments: {
      title: '인상적인 순간 찾기',
      subtitle: '기억에 남는 말과 구간을 시간 표시와 함께',
      prompt: '이 에피소드에서 다시 들을 만한 가장 인상적인 순간과 말을 시간 표시와 함께 찾아 주세요.',
    },
    debates: {
      title: '쟁점과 대립 정리하기',
      subtitle: '뜻밖의 관점, 논쟁, 아직 답이 없는 질문',
      prompt: '이 에피소드에서 다룬 주요 쟁점과 논쟁, 통념과 다른 관점은 무엇인가요?',
    },
    actions: {
      title: '실천 목록으로 만들기',
      subtitle: '바로 적용할 수 있는 3~5단계',
      prompt: '이 에피소드의 아이디어를 제가 실천할 수 있는 구체적인 3~5단계로 정리해 주세요.',
    },
    explain: {
      title: '핵심 개념 쉽게 설명하기',
      subtitle: '전문 용어와 기술 개념을 예시로 풀이',
      prompt: '이 에피소드에서 가장 중요하거나 전문적인 개념을 간단한 예시를 들어 쉽게 설명해 주세요.',
    },
  },
} satisfies Translation<typeof english>;
