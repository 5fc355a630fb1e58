/*
 * Simplified Chinese text for importing a podcast or an episode by link, from the input field to
 * the result. It also has the error messages, the notice about forced private import and the list
 * of supported sources.
 */
import type english from '../en/import';
import type { Translation } from '../translation';

/**
 * Only the values are translated. Keys with a hyphen, such as 'fetch-error', need their quotes.
 * `invalidLink` and `errors['invalid-url']` hold the same sentence, so a rewording of one belongs
 * in both.
 */
export default {
  title: '导入内容',
  description: '添加播客或单集的链接，或 RSS 订阅源',
  signInDescription: '登录后即可将播客或单集添加到资料库',
  link: '播客或单集链接',
  placeholder: 'https://…',
  paste: '粘贴',
  clear: '清除',
  pasteEmpty: '剪贴板是空的',
  invalidLink: '请输入以 http 或 https 开头的完整链接',
  privateTitle: '导入为私密内容',
  privateDescription: '只有你的账号能访问导入的播客',
  action: '导入到 Sonivex',
  rightsNotice: '请只导入你有权访问和处理的内容',
  successTitle: '导入完成',
  failedTitle: '导入失败',
  failed: '无法导入这个链接',
  errors: {
    conflict: '这项内容与 Sonivex 中已有的内容冲突，请联系客服',
    'fetch-error': '无法获取这个链接的内容，请稍后再试',
    'invalid-url': '请输入以 http 或 https 开头的完整链接',
    'not-found': '找不到这项内容。它可能已下架，或没有公开的 RSS 订阅源。',
    'private-content': '无法导入私密单集',
    'public-import-unavailable': '这个播客无法公开导入',
    'unsupported-content': '暂不支持导入这类内容',
    'unsupported-url': '不支持这个链接，也无法从中读取 RSS 订阅源',
  },
  notices: {
    'force-private': 'RSS 订阅源标记为非公开，因此已导入为私密内容',
  },
  supportedSources: {
    action: '支持的链接',
    description: '粘贴播客、单集或 RSS 订阅源的链接，Sonivex 会自动识别来源',
    docsAction: '查看所有支持的来源',
    title: '支持的链接',
    items: {
      appleDescription: '播客节目和单集',
      appleTitle: 'Apple Podcasts',
      rssDescription: '公开或私密播客的 RSS 订阅源网址',
      rssTitle: 'RSS 订阅源',
      xiaoyuzhouDescription: '播客节目和单集',
      xiaoyuzhouTitle: '小宇宙',
      youtubeDescription: '视频、直播和频道',
      youtubeTitle: 'YouTube',
    },
  },
  tabs: {
    opml: 'OPML 导入',
    url: '链接导入',
  },
} satisfies Translation<typeof english>;
