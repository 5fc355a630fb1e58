/*
 * Simplified Chinese text for the notice that an episode has been processed, and for notification
 * settings.
 */
import type english from '../en/notifications';
import type { Translation } from '../translation';

/**
 * The texts under `status` tell apart notifications that are on, switched off, not yet decided and
 * unavailable.
 */
export default {
  channelName: '单集解析',
  explainTitle: '单集解析完成后通知你',
  explainDescription: '你提交解析的单集可以阅读时，会收到通知',
  enable: '开启通知',
  maybeLater: '以后再说',
  readyTitle: '单集解析完成',
  readyDescription: '点击开始阅读',
  otherAccountTitle: '这条通知属于另一个账号',
  otherAccountDescription: '请登录当时提交解析的账号，再阅读这个单集',
  title: '推送通知',
  openSettings: '打开系统设置',
  registrationError: '无法设置通知，请在联网后重试',
  status: {
    granted: '这台设备已开启通知',
    denied: '通知已在系统设置中关闭',
    undetermined: '单集解析完成时通知你',
    unavailable: '暂时无法使用通知',
  },
} satisfies Translation<typeof english>;
