/*
 * Traditional Chinese text for the account page: profile, password reset by email and permanent
 * deletion.
 */
import type english from '../en/account';
import type { Translation } from '../translation';

/**
 * `deleteBlocked` names what the user must do first, leave the Enterprise organisation, while
 * `deleteFailed` gives no cause. `dangerZone` and `deleteAccount` hold the same words.
 */
export default {
  title: '帳號',
  signInDescription: '登入後即可管理你的 Sonivex 帳號。',
  profile: '個人資料',
  profileDescription: '更改在 Sonivex 顯示的暱稱。電子郵件無法變更。',
  nickname: '暱稱',
  password: '密碼',
  passwordDescription: '透過電子郵件驗證來變更或設定密碼。',
  resetPassword: '寄送密碼重設信',
  resetSentTo: '寄到 {{email}}',
  resetSentTitle: '請查看信箱',
  resetSentDescription: '請依照信中的說明繼續。',
  resetFailed: '無法寄出密碼重設信',
  dangerZone: '刪除帳號',
  deleteDescription: '永久刪除你的帳號和所有相關資料。',
  deleteAccount: '刪除帳號',
  confirmEmail: '再次輸入電子郵件地址',
  deleteConfirmTitle: '要永久刪除帳號嗎？',
  deleteConfirmDescription: '你的 Sonivex 帳號和伺服器上的相關資料都會永久刪除，而且無法復原。',
  deleteFailed: '無法刪除這個帳號',
  deleteBlocked: '請先退出你的 Enterprise 組織，再刪除帳號',
} satisfies Translation<typeof english>;
