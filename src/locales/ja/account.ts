/*
 * Japanese texts for managing an account: profile, password reset and deletion. The English group
 * is imported as a type only, so it adds no load at run time.
 */
import type english from '../en/account';
import type { Translation } from '../translation';

/**
 * `resetSentTo` must keep the placeholder `{{email}}` as spelled, though Japanese puts it first.
 * The `\n` in `profileDescription` separates its two sentences.
 */
export default {
  title: 'アカウント',
  signInDescription: 'Sonivexアカウントを管理するにはログインしてください。',
  profile: 'プロフィール',
  profileDescription: 'Sonivexで表示される名前です。\nメールアドレスは変更できません。',
  nickname: 'ニックネーム',
  password: 'パスワード',
  passwordDescription: 'メールで確認して、パスワードを変更・作成します。',
  resetPassword: 'パスワード再設定メールを送信',
  resetSentTo: '{{email}}に送信',
  resetSentTitle: 'メールをご確認ください',
  resetSentDescription: 'メールの案内に沿って進めてください。',
  resetFailed: '再設定メールを送信できませんでした',
  dangerZone: 'アカウントの削除',
  deleteDescription: 'アカウントと関連データをすべて完全に削除します。',
  deleteAccount: 'アカウントを削除',
  confirmEmail: 'メールアドレスを再入力',
  deleteConfirmTitle: 'アカウントを削除しますか？',
  deleteConfirmDescription:
    'Sonivexアカウントと、サーバー上の関連データが完全に削除されます。この操作は取り消せません。',
  deleteFailed: 'このアカウントを削除できませんでした',
  deleteBlocked: 'アカウントを削除する前に、Enterpriseの組織から脱退してください',
} satisfies Translation<typeof english>;
