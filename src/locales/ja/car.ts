/*
 * Japanese strings for listening in a car: browsing entries, saving a clip, speed and playback
 * errors. Several messages send the listener to the phone, for signing in, starting AI processing
 * or tidying a full queue.
 */
import type english from '../en/car';
import type { Translation } from '../translation';

/**
 * savedNeedsProcessing reports a clip that was saved but isn't complete yet, so it must not read
 * like saveFailed. seeAllGroup wraps the group name: 人気 gives すべて見る（人気）.
 */
export default {
  home: 'ホーム',
  continueListening: '続きを聴く',
  queue: '再生キュー',
  popular: '人気',
  seeAllGroup: 'すべて見る（{{group}}）',
  starred: 'スター付きエピソード',
  podcasts: 'ポッドキャスト',
  episodeLists: 'エピソードリスト',
  podcastLists: 'ポッドキャストリスト',
  downloads: 'ダウンロード',
  recentClips: '最近のクリップ',
  clipLists: 'クリップリスト',
  more: 'もっと見る',
  loading: '読み込み中…',
  empty: '再生できる音声がありません',
  save: 'クリップを作成',
  saved: '保存しました',
  saveFailed: '保存できませんでした。もう一度お試しください。',
  speed: '再生速度',
  signIn: 'スマートフォンでログインしてください',
  savedNeedsProcessing:
    'クリップを保存しました。完成させるには、スマートフォンでこのエピソードのAI処理を始めてください。',
  queueFull: '再生キューがいっぱいです。スマートフォンで整理してください。',
  unavailable: 'この音声は再生できません。',
  network: '接続できません。もう一度お試しください。',
} satisfies Translation<typeof english>;
