/*
 * Japanese text for the episode chat: its empty state, message box, clearing of history, failures
 * and suggested questions. Each starter pairs a short title and subtitle with the full question it
 * stands for.
 */
import type english from '../en/chat';
import type { Translation } from '../translation';

/**
 * Titles and subtitles describe a starter, whereas prompt speaks in the user's voice (私が実践できる), so
 * it has to make sense as a message on its own. The moments prompt asks for timestamps, in line
 * with emptyHint, which says playback can start from them. The \n in emptyTitle and emptyHint
 * fixes where the line breaks.
 */
export default {
  title: 'エピソードチャット',
  emptyTitle: 'このエピソードについて\n何でも質問できます',
  emptyHint: '文字起こしをもとに回答します。\nタイムスタンプから聴くこともできます。',
  suggestedTitle: '質問の例',
  placeholder: 'このエピソードについて質問…',
  send: '送信',
  stop: '停止',
  thinking: '考え中…',
  copyLabel: 'コピー',
  copy: '回答をコピー',
  copied: 'コピーしました',
  scrollToBottom: '最新へ移動',
  clear: '消去',
  clearTitle: 'チャット履歴を消去しますか？',
  clearDescription: 'このエピソードの保存済みメッセージがすべて完全に削除されます。',
  failedTitle: '回答できませんでした',
  failedMessage: '回答を最後まで作成できませんでした。もう一度お試しください。',
  signInDescription: 'このエピソードについて質問するにはログインしてください。',
  starters: {
    moments: {
      title: '印象的な場面を探す',
      subtitle: '心に残る言葉と、その場面',
      prompt: 'このエピソードで、もう一度聴く価値のある印象的な場面や言葉を、タイムスタンプ付きで教えてください。',
    },
    debates: {
      title: '論点や対立を整理',
      subtitle: '意外な見方、議論、まだ答えのない問い',
      prompt: 'このエピソードで語られている主なトレードオフや論争、意外な見方は何ですか？',
    },
    actions: {
      title: '行動リストにする',
      subtitle: 'すぐに試せる具体的なステップを3〜5個',
      prompt: 'このエピソードのアイデアを、私が実践できる具体的な3〜5個のステップにまとめてください。',
    },
    explain: {
      title: '重要な概念をやさしく解説',
      subtitle: '専門用語や技術的な話を例を使って説明',
      prompt: 'このエピソードで特に重要な概念や専門的な概念を、簡単な例を使ってわかりやすく説明してください。',
    },
  },
} satisfies Translation<typeof english>;
