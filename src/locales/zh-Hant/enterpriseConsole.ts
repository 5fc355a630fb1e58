/*
 * Traditional Chinese text that sends users from the app to the web console.
 */
import type english from '../en/enterpriseConsole';
import type { Translation } from '../translation';

/**
 * `promptDescription` says the app does not support the console yet.
 */
export default {
  title: 'Enterprise Console',
  description: '管理共用的 API 存取權杖、Webhook 設定、用量和帳務。',
  promptTitle: '請在網頁上使用 Enterprise Console',
  promptDescription:
    'App 目前還不支援 Enterprise Console。請用瀏覽器開啟這個網址，管理共用的存取權杖、Webhook、用量和帳務。',
  copyUrl: '複製網址',
  copied: '已複製',
  openWeb: '用瀏覽器開啟',
  notNow: '之後再說',
} satisfies Translation<typeof english>;
