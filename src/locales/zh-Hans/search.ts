/*
 * Simplified Chinese text for searching podcasts and episodes, with ways to import a link or
 * upload audio.
 */
import type english from '../en/search';
import type { Translation } from '../translation';

/**
 * Names in double braces are filled in at run time and must stay unchanged: with `term` set to AI,
 * `removeRecent` reads 移除“AI”.
 */
export default {
  updatedAt: '更新于 {{date}}',
  addContentTitle: '也可以添加自己的内容',
  clearRecent: '清除',
  description: '在 Sonivex 和播客目录中查找播客和单集',
  directoryAddFailed: '无法添加这个播客，请重试',
  directoryAddHint: '将这个播客添加到 Sonivex',
  directoryTitle: '来自播客目录',
  episodes: '单集',
  importAction: '导入链接',
  importActionHint: '播客、单集、YouTube 或 RSS',
  importDetected: '这看起来是播客或单集的链接',
  importLink: '查看并导入',
  inSonivexTitle: 'Sonivex 上的结果',
  keepTyping: '输入时会自动显示结果',
  placeholder: '搜索播客和单集',
  podcasts: '播客',
  recentTitle: '最近搜索',
  removeRecent: '移除“{{term}}”',
  title: '搜索',
  uploadAction: '上传音频',
  uploadActionHint: '导入本地录音或音频文件',
} satisfies Translation<typeof english>;
