/*
 * Simplified Chinese texts that send app users to the web console, which the app doesn't support
 * yet, by copying its URL or opening the browser.
 */
import type english from '../en/enterpriseConsole';
import type { Translation } from '../translation';

export default {
  title: 'Enterprise Console',
  description: '管理共享的 API 访问令牌、Webhook 设置、用量和账单',
  promptTitle: '请在网页上使用 Enterprise Console',
  promptDescription:
    '应用内暂不支持 Enterprise Console。请在浏览器中打开这个网址，管理共享的访问令牌、Webhook、用量和账单。',
  copyUrl: '复制网址',
  copied: '已复制',
  openWeb: '在浏览器中打开',
  notNow: '以后再说',
} satisfies Translation<typeof english>;
