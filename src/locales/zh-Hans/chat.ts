/*
 * Simplified Chinese texts for an AI chat about one episode. A starter has a title and subtitle
 * that describe it and a `prompt` worded as the request to the AI.
 */
import type english from '../en/chat';
import type { Translation } from '../translation';

/**
 * Subtitle and prompt of a starter have to agree: `actions` names 3–5 steps in both, and `moments`
 * mentions time points in both. Change them together.
 */
export default {
  title: 'AI 对话',
  emptyTitle: '关于这个单集，想问什么都可以',
  emptyHint: '回答以文字稿为依据，并附上可点击的时间点',
  suggestedTitle: '试试这样问',
  placeholder: '就这个单集提问…',
  send: '发送',
  stop: '停止',
  thinking: '思考中…',
  copyLabel: '复制',
  copy: '复制回答',
  copied: '已复制',
  scrollToBottom: '跳到最新消息',
  clear: '清空',
  clearTitle: '清空对话记录？',
  clearDescription: '这个单集的对话记录将被永久删除',
  failedTitle: '回答失败',
  failedMessage: '出了点问题，请重试',
  signInDescription: '登录后即可就这个单集提问',
  starters: {
    moments: {
      title: '找出精彩时刻',
      subtitle: '值得记住的金句和段落，附时间点',
      prompt: '帮我找出这个单集里最值得重听的精彩时刻和金句，并附上时间点。',
    },
    debates: {
      title: '梳理取舍与分歧',
      subtitle: '反直觉的观点、争论和未解的问题',
      prompt: '这个单集讨论了哪些关键的取舍、争论或反直觉的观点？',
    },
    actions: {
      title: '整理成行动清单',
      subtitle: '3–5 个马上就能用的步骤',
      prompt: '把这个单集里的想法整理成 3–5 个我可以马上实践的具体步骤。',
    },
    explain: {
      title: '通俗讲解核心概念',
      subtitle: '用例子讲清术语和技术概念',
      prompt: '用通俗的语言和简单的例子，讲解这个单集里最重要或最专业的概念。',
    },
  },
} satisfies Translation<typeof english>;
