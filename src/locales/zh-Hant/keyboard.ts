/*
 * Traditional Chinese labels for the keyboard shortcuts and their help.
 */
import type english from '../en/keyboard';
import type { Translation } from '../translation';

/**
 * `sections` names the three headings: playback, transcript and general. Scrolling and paging have
 * separate labels for each direction.
 */
export default {
  group: 'Sonivex',
  helpTitle: '鍵盤快速鍵',
  showHelp: '顯示鍵盤快速鍵',
  playPause: '播放或暫停',
  slower: '放慢播放速度',
  faster: '加快播放速度',
  createClip: '在目前位置建立片段',
  followPlayback: '逐字稿跟著播放捲動',
  scrollTranscript: '捲動逐字稿',
  pageTranscript: '逐字稿捲動一頁',
  close: '關閉播放器或面板',
  scrollUp: '逐字稿向上捲動',
  scrollDown: '逐字稿向下捲動',
  pageUp: '逐字稿往上一頁',
  pageDown: '逐字稿往下一頁',
  sections: {
    playback: '播放',
    transcript: '逐字稿',
    general: '一般',
  },
} satisfies Translation<typeof english>;
