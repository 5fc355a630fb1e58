/*
 * Simplified Chinese texts for managing an account: profile, password and deletion. The password
 * is changed through an email, so `resetSentTo` shows where it went. `deleteBlocked` is for
 * members of an enterprise organisation, who have to leave it before they can delete the account.
 */
import type english from '../en/account';
import type { Translation } from '../translation';

export default {
  title: '账号',
  signInDescription: '登录后即可管理你的 Sonivex 账号',
  profile: '个人资料',
  profileDescription: '修改在 Sonivex 中显示的昵称。邮箱无法更改。',
  nickname: '昵称',
  password: '密码',
  passwordDescription: '通过邮箱验证来修改或设置密码',
  resetPassword: '发送密码重置邮件',
  resetSentTo: '发送至 {{email}}',
  resetSentTitle: '请查收邮件',
  resetSentDescription: '按照邮件中的说明继续操作',
  resetFailed: '无法发送重置邮件',
  dangerZone: '账号注销',
  deleteDescription: '永久注销账号，并删除所有相关数据',
  deleteAccount: '注销账号',
  confirmEmail: '再次输入邮箱',
  deleteConfirmTitle: '永久注销账号？',
  deleteConfirmDescription: '你的 Sonivex 账号和服务器上的相关数据将被永久删除，且无法恢复',
  deleteFailed: '无法注销账号',
  deleteBlocked: '请先退出你所在的企业组织，再注销账号',
} satisfies Translation<typeof english>;
