/*
 * Traditional Chinese text for checking, choosing a channel for and downloading app updates.
 */
import type english from '../en/appUpdate';
import type { Translation } from '../translation';

/**
 * With version 2.0 and build 15, `versionLabel` reads 版本 2.0（15）.
 */
export default {
  channel: '更新管道',
  channelPreview: '預覽版',
  channelStable: '穩定版',
  check: '檢查更新',
  upToDate: '已經是最新版本。',
  checkFailed: '無法檢查更新，請稍後再試。',
  title: '有新版本',
  versionLabel: '版本 {{version}}（{{build}}）',
  whatsNew: '更新內容',
  installHint: '更新檔會透過瀏覽器下載，下載完成後開啟檔案即可安裝。',
  download: '下載更新',
  later: '稍後提醒我',
} satisfies Translation<typeof english>;
