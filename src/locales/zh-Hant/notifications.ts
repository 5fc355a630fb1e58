/*
 * Traditional Chinese text for notifications that an episode is ready to read, and for their
 * settings.
 */
import type english from '../en/notifications';
import type { Translation } from '../translation';

/**
 * `otherAccountDescription` asks the user to sign in with the account that had the episode
 * processed.
 */
export default {
  channelName: 'AI 處理完成',
  explainTitle: '摘要準備好時通知你',
  explainDescription: '單集完成 AI 處理、可以閱讀時，你會收到通知。',
  enable: '開啟通知',
  maybeLater: '之後再說',
  readyTitle: '摘要準備好了',
  readyDescription: '點一下開始閱讀。',
  otherAccountTitle: '這則通知屬於另一個帳號',
  otherAccountDescription: '請改用當初處理這一集的帳號登入，才能閱讀。',
  title: '推播通知',
  openSettings: '開啟系統設定',
  registrationError: '無法設定通知，請在連上網路後再試一次。',
  status: {
    granted: '這部裝置已開啟通知。',
    denied: '系統設定已關閉通知。',
    undetermined: '單集完成 AI 處理時通知你。',
    unavailable: '目前無法使用通知。',
  },
} satisfies Translation<typeof english>;
