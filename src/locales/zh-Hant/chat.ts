/*
 * Traditional Chinese text for the AI chat about an episode, including its suggested first
 * questions.
 */
import type english from '../en/chat';
import type { Translation } from '../translation';

/**
 * Each starter has a title, a subtitle and a prompt, and the prompt is worded as a complete
 * request in the user's voice. Subtitle and prompt must agree: `actions` promises 3–5 steps in
 * both, and `moments` mentions timestamps in both.
 */
export default {
  title: 'AI 對話',
  emptyTitle: '這一集的任何內容都可以問',
  emptyHint: '回答以逐字稿為依據，點選時間點就能聽。',
  suggestedTitle: '可以這樣問',
  placeholder: '詢問這一集的內容…',
  send: '傳送',
  stop: '停止',
  thinking: '思考中…',
  copyLabel: '複製',
  copy: '複製回答',
  copied: '已複製',
  scrollToBottom: '跳到最新訊息',
  clear: '清除',
  clearTitle: '要清除對話紀錄嗎？',
  clearDescription: '這一集的對話紀錄會全部永久刪除。',
  failedTitle: '回答失敗',
  failedMessage: '發生錯誤，請再試一次。',
  signInDescription: '登入後就能詢問這一集的內容。',
  starters: {
    moments: {
      title: '找出精彩時刻',
      subtitle: '令人難忘的金句和段落，附上時間點',
      prompt: '幫我找出這一集最值得重聽的精彩時刻和金句，並附上時間點。',
    },
    debates: {
      title: '釐清取捨與矛盾',
      subtitle: '反直覺的看法、爭論和未解的問題',
      prompt: '這一集談到哪些重要的取捨、爭論，或是反直覺的觀點？',
    },
    actions: {
      title: '整理成行動清單',
      subtitle: '3–5 個馬上就能做的步驟',
      prompt: '把這一集的想法整理成 3–5 個我可以實際去做的具體步驟。',
    },
    explain: {
      title: '白話解釋核心概念',
      subtitle: '用例子說明術語和技術觀念',
      prompt: '用白話和簡單的例子，說明這一集最重要或最專業的概念。',
    },
  },
} satisfies Translation<typeof english>;
