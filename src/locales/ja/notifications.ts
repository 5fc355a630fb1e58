/*
 * Japanese text for push notices about finished AI processing: the explanation before turning them
 * on, the notice itself and the current permission state.
 */
import type english from '../en/notifications';
import type { Translation } from '../translation';

/**
 * The keys under status are states, not wording, so they stay untranslated. The otherAccount texts
 * cover a notice that belongs to a different account and ask the user to log in with the one that
 * requested the processing.
 */
export default {
  channelName: 'エピソードのAI処理',
  explainTitle: 'エピソードの準備ができたらお知らせ',
  explainDescription: 'AI処理を依頼したエピソードが読めるようになると、通知が届きます。',
  enable: '通知をオンにする',
  maybeLater: 'あとで',
  readyTitle: 'エピソードの準備ができました',
  readyDescription: 'タップして読み始めましょう。',
  otherAccountTitle: '別のアカウントへの通知です',
  otherAccountDescription: 'このエピソードを読むには、AI処理を依頼したアカウントでログインしてください。',
  title: 'プッシュ通知',
  openSettings: 'システム設定を開く',
  registrationError: '通知を設定できませんでした。オンラインのときにもう一度お試しください。',
  status: {
    granted: 'このデバイスでは通知がオンになっています。',
    denied: 'システム設定で通知がオフになっています。',
    undetermined: 'エピソードのAI処理が終わると通知が届きます。',
    unavailable: '現在、通知を利用できません。',
  },
} satisfies Translation<typeof english>;
