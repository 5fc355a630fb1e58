/*
 * Simplified Chinese texts for listening in the car. They are kept short, and what takes longer,
 * such as signing in, tidying a full queue or having an episode analysed, is referred to the
 * phone.
 */
import type english from '../en/car';
import type { Translation } from '../translation';

export default {
  home: '首页',
  continueListening: '继续收听',
  queue: '播放队列',
  popular: '热门',
  seeAllGroup: '查看全部（{{group}}）',
  starred: '星标单集',
  podcasts: '播客',
  episodeLists: '单集列表',
  podcastLists: '播客列表',
  downloads: '下载',
  recentClips: '最近的片段',
  clipLists: '片段列表',
  more: '更多',
  loading: '加载中…',
  empty: '没有可播放的音频',
  save: '创建片段',
  saved: '已保存',
  saveFailed: '无法保存，请重试',
  speed: '播放速度',
  signIn: '请在手机上登录',
  savedNeedsProcessing: '片段已保存。在手机上解析这个单集后，即可生成。',
  queueFull: '播放队列已满，请在手机上整理',
  unavailable: '这段音频无法播放',
  network: '连接失败，请重试',
} satisfies Translation<typeof english>;
