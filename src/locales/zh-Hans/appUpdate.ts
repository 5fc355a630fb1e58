/*
 * Simplified Chinese texts for app updates. The install hint explains that the browser downloads
 * the file and the user then opens it.
 */
import type english from '../en/appUpdate';
import type { Translation } from '../translation';

export default {
  channel: '更新渠道',
  channelPreview: '预览版',
  channelStable: '稳定版',
  check: '检查更新',
  upToDate: '已是最新版本',
  checkFailed: '无法检查更新，请稍后再试',
  title: '有新版本',
  versionLabel: '版本 {{version}}（{{build}}）',
  whatsNew: '更新内容',
  installHint: '更新会在浏览器中下载。打开下载好的文件即可安装。',
  download: '下载更新',
  later: '稍后提醒',
} satisfies Translation<typeof english>;
