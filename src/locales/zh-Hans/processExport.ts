/*
 * Simplified Chinese text for scheduling an export that runs once AI processing of an episode is
 * done.
 */
import type english from '../en/processExport';
import type { Translation } from '../translation';

/**
 * `destinations` and `notReady` share the keys notion, obsidian and reader. For reader, the
 * `notReady` text asks the user to connect Readwise.
 */
export default {
  description: 'AI 解析完成后，自动导出“{{title}}”。设置好后，你可以离开这个页面。',
  destination: '导出到',
  failedTitle: '无法设置自动导出',
  originalLanguage: '以原文导出，包含摘要、大纲、关键词和亮点',
  processAction: '解析并导出',
  whenReadyAction: '完成后导出',
  scheduledTitle: '已设置自动导出',
  scheduledDescription: '你可以离开这个页面，导出会在后台继续',
  reusedTitle: '已有一项自动导出',
  reusedDescription: '可以在任务中查看它的选项和状态',
  viewTasks: '查看任务',
  destinations: {
    notion: 'Notion',
    obsidian: 'Obsidian',
    reader: 'Reader',
  },
  errors: {
    unavailable: '无法访问这个单集，没有开始解析',
    unknown: '出了点问题，请稍后再试',
  },
  notReady: {
    notion: '请先连接 Notion 并选择数据库，再设置自动导出',
    obsidian: '请先在“连接服务”中连接 Sonivex 的 Obsidian 插件，再设置自动导出',
    reader: '请先连接 Readwise，再设置自动导出',
  },
} satisfies Translation<typeof english>;
