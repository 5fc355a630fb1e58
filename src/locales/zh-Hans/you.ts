/*
 * Simplified Chinese text for the user's own page: settings, account, help, connections and
 * sign-out.
 */
import type english from '../en/you';
import type { Translation } from '../translation';

/**
 * `supportEmail` takes the address through {{email}}, so the address itself is not part of the
 * translation. `hiddenEpisodesDescription` says that removed episodes can be restored.
 */
export default {
  settings: '设置',
  hiddenEpisodes: '已移除的单集',
  hiddenEpisodesDescription: '查看或恢复从资料库中移除的单集',
  exportTasksDescription: 'AI 解析完成后的自动导出',
  help: '帮助',
  helpDescription: '查找答案、联系客服、加入社区',
  whatsNew: '新功能',
  whatsNewDescription: '看看 Sonivex 最近更新了什么',
  signOut: '退出登录',
  accountFallback: 'Sonivex 账号',
  account: '账号',
  accountDescription: '个人资料、密码和账号管理',
  connections: '连接服务',
  connectionsDescription: 'Notion、Readwise、Obsidian、Logseq 和 AI 应用',
  faq: '常见问题',
  supportEmail: '发邮件至 {{email}}',
  discord: '加入 Discord 社区',
  downloads: '下载',
} satisfies Translation<typeof english>;
