/*
 * Japanese text for a prompt that points the user to the web console, as the wording says it can't
 * be used in the app yet. The address can be copied or opened in a browser.
 */
import type english from '../en/enterpriseConsole';
import type { Translation } from '../translation';

export default {
  title: 'Enterprise Console',
  description: '共有APIトークン、Webhook、利用状況、請求の管理',
  promptTitle: 'Enterprise ConsoleはWebで利用できます',
  promptDescription:
    'Enterprise Consoleはまだアプリでは使えません。ブラウザでこのアドレスを開いて、共有アクセストークン、Webhook、利用状況、請求を管理してください。',
  copyUrl: 'URLをコピー',
  copied: 'コピーしました',
  openWeb: 'ブラウザで開く',
  notNow: '今はしない',
} satisfies Translation<typeof english>;
