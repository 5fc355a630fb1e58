/*
 * Traditional Chinese text for the car interface: browsing, playback, clips and errors.
 */
import type english from '../en/car';
import type { Translation } from '../translation';

/**
 * Several messages send the user to the phone, for sign-in, a full queue or AI processing. With
 * `group` set to 熱門, `seeAllGroup` reads 查看全部（熱門）.
 */
export default {
  home: '首頁',
  continueListening: '繼續收聽',
  queue: '待播清單',
  popular: '熱門',
  seeAllGroup: '查看全部（{{group}}）',
  starred: '已加星號的單集',
  podcasts: 'Podcast',
  episodeLists: '單集清單',
  podcastLists: 'Podcast 清單',
  downloads: '下載項目',
  recentClips: '最近的片段',
  clipLists: '片段清單',
  more: '更多',
  loading: '載入中…',
  empty: '沒有可播放的音訊',
  save: '建立片段',
  saved: '已儲存',
  saveFailed: '無法儲存，請再試一次。',
  speed: '播放速度',
  signIn: '請在手機上登入',
  savedNeedsProcessing: '片段已儲存。在手機上用 AI 處理這一集後，片段才會完成。',
  queueFull: '待播清單已滿，請用手機整理。',
  unavailable: '無法播放這段音訊。',
  network: '無法連線，請再試一次。',
} satisfies Translation<typeof english>;
