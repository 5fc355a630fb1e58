/*
 * Simplified Chinese labels for the keyboard shortcut help and its sections.
 */
import type english from '../en/keyboard';
import type { Translation } from '../translation';

/**
 * `scrollTranscript` and `pageTranscript` name the action without a direction; the up and down
 * labels are separate.
 */
export default {
  group: 'Sonivex',
  helpTitle: '键盘快捷键',
  showHelp: '显示键盘快捷键',
  playPause: '播放或暂停',
  slower: '降低播放速度',
  faster: '提高播放速度',
  createClip: '在当前位置创建片段',
  followPlayback: '文字稿跟随播放',
  scrollTranscript: '滚动文字稿',
  pageTranscript: '文字稿翻页',
  close: '关闭播放器或面板',
  scrollUp: '向上滚动文字稿',
  scrollDown: '向下滚动文字稿',
  pageUp: '文字稿上翻一页',
  pageDown: '文字稿下翻一页',
  sections: {
    playback: '播放',
    transcript: '文字稿',
    general: '通用',
  },
} satisfies Translation<typeof english>;
