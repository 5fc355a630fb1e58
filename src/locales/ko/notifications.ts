/*
 * Korean texts for push notifications about finished episode analysis, from the request to turn
 * them on to the notification itself. The texts under `status` follow the permission state, and
 * the `otherAccount` pair covers an episode that was requested from a different account.
 */
import type english from '../en/notifications';
import type { Translation } from '../translation';

export default {
  channelName: '에피소드 분석',
  explainTitle: '에피소드가 준비되면 알려 드립니다',
  explainDescription: 'AI 분석을 요청한 에피소드를 읽을 수 있게 되면 알림을 보내 드립니다.',
  enable: '알림 켜기',
  maybeLater: '나중에',
  readyTitle: '에피소드가 준비되었습니다',
  readyDescription: '탭하여 읽기 시작하세요.',
  otherAccountTitle: '다른 계정의 알림입니다',
  otherAccountDescription: '이 에피소드를 읽으려면 AI 분석을 요청한 계정으로 로그인하세요.',
  title: '푸시 알림',
  openSettings: '시스템 설정 열기',
  registrationError: '알림을 켜지 못했습니다. 인터넷에 연결한 뒤 다시 시도해 주세요.',
  status: {
    granted: '이 기기에서 알림이 켜져 있습니다.',
    denied: '시스템 설정에서 알림이 꺼져 있습니다.',
    undetermined: '알림을 켜면 에피소드 분석이 끝났을 때 알려 드립니다.',
    unavailable: '지금은 알림을 사용할 수 없습니다.',
  },
} satisfies Translation<typeof english>;
