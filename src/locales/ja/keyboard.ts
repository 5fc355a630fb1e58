/*
 * Japanese names for the keyboard shortcuts and their help list, with headings for playback,
 * transcript and general actions.
 */
import type english from '../en/keyboard';
import type { Translation } from '../translation';

/**
 * scrollTranscript and pageTranscript name the action without a direction, while scrollUp,
 * scrollDown, pageUp and pageDown each state one. Keep the distinction, or the entries can't be
 * told apart.
 */
export default {
  group: 'Sonivex',
  helpTitle: 'キーボードショートカット',
  showHelp: 'キーボードショートカットを表示',
  playPause: '再生／一時停止',
  slower: '再生速度を下げる',
  faster: '再生速度を上げる',
  createClip: '現在の位置でクリップを作成',
  followPlayback: '文字起こしを再生位置に合わせる',
  scrollTranscript: '文字起こしをスクロール',
  pageTranscript: '文字起こしを1ページ分スクロール',
  close: 'プレーヤーや開いているパネルを閉じる',
  scrollUp: '文字起こしを上にスクロール',
  scrollDown: '文字起こしを下にスクロール',
  pageUp: '文字起こしを1ページ上にスクロール',
  pageDown: '文字起こしを1ページ下にスクロール',
  sections: {
    playback: '再生',
    transcript: '文字起こし',
    general: '全般',
  },
} satisfies Translation<typeof english>;
